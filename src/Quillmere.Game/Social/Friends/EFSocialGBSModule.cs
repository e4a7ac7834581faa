using Quillmere.Engine;

namespace Quillmere.Social;

[Pending]
public sealed class EFSocialGBSModule;

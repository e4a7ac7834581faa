using Quillmere.Engine;

namespace Quillmere.Saves;

/// <summary>A save on the server that is not the one on this device.</summary>
[Pending]
public sealed partial class HWCloudSaveMismatch;

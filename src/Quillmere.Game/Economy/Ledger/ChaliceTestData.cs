using Quillmere.Engine;

namespace Quillmere.Economy;

[Pending]
public sealed class ChaliceTestData;

using Quillmere.Engine;

namespace Quillmere.Saves;

/// <summary>What the quest giver asks for, and how often the player has helped.</summary>
[Pending]
public sealed partial class SaveData_DailyQuest;

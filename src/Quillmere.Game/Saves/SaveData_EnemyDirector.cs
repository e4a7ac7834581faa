namespace Quillmere.Saves;

/// <summary>How far the waves of a level have come.</summary>
public sealed partial class SaveData_EnemyDirector;

namespace Quillmere.Engine.Sounds;

/// <summary>What shares a volume.</summary>
public enum SoundGroup { Sound, Music }

namespace Quillmere.Features.Inbox;

public enum UpdateType { None, Optional, Force }

public interface IUpdateMessageData : IMessageData
{
    UpdateType UpdateType { get; }

    string TargetVersion { get; }

    string UpdateDescription { get; }
}

/// <summary>A letter that tells of a newer version. It never insists, whatever its <see cref="UpdateType"/>.</summary>
public sealed class UpdateMessageData : MessageData, IUpdateMessageData
{
    public UpdateType UpdateType { get; init; }

    public string TargetVersion { get; init; } = "";

    public string UpdateDescription { get; init; } = "";
}

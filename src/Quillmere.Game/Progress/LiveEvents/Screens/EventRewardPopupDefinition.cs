using Quillmere.Engine;
using Quillmere.Interface;
using Quillmere.Saves;

namespace Quillmere.Progress;

/// <summary>An offer about an event that has ended.</summary>
public sealed class EventRewardPopupDefinition(EventRewardPopupDefinition.Type type, SaveData_Event eventSave)
    : ModalDialogDefinition(type == Type.UPSELL ? Upsell : DoubleItems)
{
    [Pending] public const string Upsell = "ModalDialog_LiveEvent_Upsell";
    [Pending] public const string DoubleItems = "ModalDialog_LiveEvent_DoubleItems";

    public enum Type { UPSELL, DOUBLE_REWARD }

    public SaveData_Event EventSave { get; } = eventSave;
}

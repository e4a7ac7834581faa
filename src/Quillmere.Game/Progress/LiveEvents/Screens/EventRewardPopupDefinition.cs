using Quillmere.Interface;
using Quillmere.Saves;

namespace Quillmere.Progress;

/// <summary>An offer about an event that has ended.</summary>
public sealed class EventRewardPopupDefinition : ModalDialogDefinition
{
    public const string Upsell = "ModalDialog_LiveEvent_Upsell";
    public const string DoubleItems = "ModalDialog_LiveEvent_DoubleItems";

    /// <summary>The dialog brings its own dark, and is kept so that a spin outlasts a question that is laid over it.</summary>
    public EventRewardPopupDefinition(Type type, SaveData_Event eventSave)
        : base(type == Type.UPSELL ? Upsell : DoubleItems) =>
        (EventSave, CloseWithExternalTap, ObscureScreen, Persist) = (eventSave, false, false, true);

    public enum Type { UPSELL, DOUBLE_REWARD }

    public SaveData_Event EventSave { get; }
}

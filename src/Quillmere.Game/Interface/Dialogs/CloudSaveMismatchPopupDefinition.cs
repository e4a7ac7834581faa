using Quillmere.Saves;

namespace Quillmere.Interface;

/// <summary>Asks which save the player wants to go on with.</summary>
public sealed class CloudSaveMismatchPopupDefinition(CloudSaveMismatchPopupDefinition.Type type, HWCloudSaveMismatch? mismatch)
    : ModalDialogDefinition(type == Type.SAVE_FOUND ? "ModalCloudSaveFound" : "ModalCloudLocalChoice")
{
    public HWCloudSaveMismatch? Mismatch = mismatch;

    public enum Type { SAVE_FOUND, LOCAL_CHOICE }
}

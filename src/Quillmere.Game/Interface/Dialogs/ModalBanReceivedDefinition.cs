using Quillmere.Social;

namespace Quillmere.Interface;

/// <summary>Tells players that they are banned.</summary>
public sealed class ModalBanReceivedDefinition(UserStateData userStateData) : ModalDialogDefinition("Modal_BanReceived")
{
    public UserStateData userStateData = userStateData;
}

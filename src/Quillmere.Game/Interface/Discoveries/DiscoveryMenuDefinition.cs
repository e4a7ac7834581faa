using Quillmere.Boards;

namespace Quillmere.Interface;

/// <summary>The dialog that shows the chain of a kind, as news or because the player asks.</summary>
public sealed class DiscoveryMenuDefinition(MatchObjectDefinition definition, DiscoveryMenuTypeID type)
    : ModalDialogDefinition("ModalDiscovery")
{
    public MatchObjectDefinition Definition => definition;

    public DiscoveryMenuTypeID Type => type;
}

namespace Quillmere.Saves;

/// <summary>A packet as the device keeps it, with the name of the user whom it was made for.</summary>
public sealed record FilePackAttrib(string? AuthorizationKey, string? Data);

/// <summary>A packet that is to be sent, numbered from 0, or one that has arrived.</summary>
public sealed record FilePackChangedAttrib(string? Message, int PackNumber, string? Data);

/// <summary>A packet on its way to the server.</summary>
/// <param name="UserId">Whose it is.</param>
/// <param name="PackNumber">From 1.</param>
/// <param name="IsLastData">No other packet of its text follows in this upload.</param>
/// <param name="FirstPack">None went before it.</param>
/// <param name="PowerDragon">Of all camps.</param>
/// <param name="StarCamp">All stars earned.</param>
/// <param name="PackCount">Of the whole text, changed or not.</param>
/// <param name="Data">Its piece of the text.</param>
/// <param name="Type">Which text: "Camp" or "Level".</param>
/// <param name="LastUpdate">The cloud save that this device knows, and that the upload is to replace, by its time in ticks.</param>
/// <param name="EndsUpload">Nothing follows, of the other text neither: from now on the upload is the cloud save.</param>
/// <param name="Uploads">The id of this upload, after those of earlier ones of which the device has not heard how they ended.</param>
public sealed record FilePackSender(
    string UserId, int PackNumber, bool IsLastData, bool FirstPack, int PowerDragon, int StarCamp, int PackCount, string Data, string Type,
    long LastUpdate = 0, bool EndsUpload = false, IReadOnlyList<string>? Uploads = null);

/// <summary>The server's receipt: how many characters it has stored, and when the cloud save was changed last, in ticks.</summary>
public sealed record FilePackChangedAttribReceived(string? Message, string? UserId, int PackNumber, int PackSize, long LastUpdate);

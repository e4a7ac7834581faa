namespace Quillmere.Online;

/// <summary>Who the player is, and what save the server has for them.</summary>
/// <param name="UserId">Becomes the authorization key.</param>
/// <param name="PowerDragon">Of the save on the server.</param>
/// <param name="LastUpdate">When it was uploaded, in ticks.</param>
/// <param name="StarCamp">Its stars.</param>
/// <param name="PackCountCamp">The packets of its camp.</param>
/// <param name="PackCountLevel">The packets of all the rest.</param>
/// <param name="PackSize">The most characters that the server takes in one packet.</param>
/// <param name="Message">The server's remark.</param>
/// <param name="UploadId">Of the upload that has made it: it says whose game that is, also to a device whose receipt was lost.</param>
public sealed record LoginModel(
    string? UserId, int PowerDragon, long LastUpdate, int StarCamp, int PackCountCamp, int PackCountLevel, int PackSize, string? Message,
    string? UploadId = null)
{
    public bool HasSave => PackCountCamp > 0 || PackCountLevel > 0;
}

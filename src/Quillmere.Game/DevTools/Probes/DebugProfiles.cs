using Quillmere.Engine;
using Quillmere.Services.Rest;

namespace Quillmere.DevTools;

/// <summary>A player's save as the server lists it, for choosing a profile to debug with.</summary>
public readonly record struct Row(RowId id, Row.GameData gameData, float createdAt, float updatedAt, IdMappings idMappings)
{
    public readonly record struct GameData(string? save, string? metadata)
    {
        /// <summary>Empty where the text can't be read.</summary>
        public GameMetadata GetMetadata() => HWRESTUtils.TryParse<GameMetadata>(metadata) ?? new GameMetadata();
    }
}

public readonly record struct RowId(string value);

public readonly record struct IdMappings(string NimbrelUserID, string cloudSaveGameDataId);

public sealed record GameMetadata(string date = "", long stars = 0, long dragonPower = 0);

// The choosers themselves are turned off: each takes itself off the screen.
public sealed class UIDebugChooseProfile : Component
{
    protected override void OnCreate() => SceneObject.Active = false;
}

public sealed class UIDebugPulsegate : Component
{
    protected override void OnCreate()
    {
        Reports.Error("disabling profile switcher");
        SceneObject.Active = false;
    }
}

public sealed class UIDebugLevelTestTool : Component
{
    protected override void OnCreate()
    {
        Reports.Info("disabling level test tool");
        SceneObject.Active = false;
        SceneObject.Destroy();
    }
}

using System.Text.Json.Nodes;
using Quillmere.Backend.AbTests;
using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Services;
using Quillmere.Services.Rest;

namespace Quillmere.StandIns;

/// <summary>Our platform for A/B tests: it puts every player into its one test.</summary>
public sealed class TestPlatform : StandIn
{
    /// <summary>Change its status to end it.</summary>
    public ABTestInstanceData Test { get; } = new()
    {
        TestKey = EFConsts.AB_TEST_KEY__DOWNLOAD_ASSET_BUNDLES,
        VariantKey = "on",
        VariantData = new JsonObject { [EFConsts.AB_TEST_KEY__DOWNLOAD_ASSET_BUNDLES] = true },
        TestStatus = ABTestConsts.Published,
        TestInstanceStatus = ABTestConsts.Assigned,
    };

    /// <summary>What the game has said of its place in the test, such as "REJECTED INVALID_VARIANT".</summary>
    public List<string> Heard { get; } = [];

    protected internal override void Connect(Stage stage) =>
        RestLines.Add(call => call.Service == ABTestConsts.ServiceName ? new RestReply(Json.Write(Answer(call))) : null);

    private object Answer(RestCall call)
    {
        if (call.Address.EndsWith("/register", StringComparison.Ordinal))
            return Test;
        if (call.Method == "GET")
            return new GetTestStatusResponse { ResponseStatus = ABTestConsts.Ok, TestStatus = Test.TestStatus };

        var said = Json.Read<NotifyStatusRequest>(call.Body)!;
        Heard.Add($"{said.TestInstanceStatus} {said.Reason}".Trim());
        return new NotifyStatusResponse
        {
            ResponseStatus = ABTestConsts.Ok,
            TestKey = said.TestKey,
            TestInstanceStatus = said.TestInstanceStatus
        };
    }
}

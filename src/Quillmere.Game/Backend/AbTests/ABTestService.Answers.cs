using Quillmere.Services;
using Quillmere.Services.Events;
using Quillmere.Services.Utilities;
using static Quillmere.Backend.AbTests.ABTestConsts;

namespace Quillmere.Backend.AbTests;

// The talk with the platform, and the four ways in which it ends.
public sealed partial class ABTestService
{
    private void Register()
    {
        var request = new RegisterRequest { UserType = userService.IsFirstInstall() ? "NEW_USER" : "EXISTING_USER" };
        adapter.Register(Signed(request), OnRegistered, (error, raw) =>
        {
            Logger.Info($"Register API call returned ERROR. [{raw}]");
            FinishWithError(error.ErrorCode, error.ErrorMessage);
        });
        _config.LastRegisterCalledTimestamp = TimeUtils.GetEpochTimestamp();
        persistenceService.SetRecord(ConfigKey, _config);
    }

    private void OnRegistered(RegisterResponse? response, string? raw)
    {
        Logger.Info($"Register API call returned SUCCESS. [{raw}]");
        var key = response?.TestData?.TestKey;
        if (Current is not null && !WasForcedOut(key))
        {
            Notify(key, Rejected, nameof(ABTestError.ALREADY_IN_TEST));
            TagEventsIfAccepted();
            if (Current?.TestInstanceStatus == Accepted) // otherwise the answer to that ends the flow
                FinishSilently();
        }
        else if (response is not { ResponseStatus: Ok, TestData: { TestKey.Length: > 0 } test })
        {
            Reject(key, ABTestError.INVALID_JSON);
        }
        else if (WasForcedOut(key))
        {
            Logger.Info("Client forced to exit registered test before, so sending REJECTED status");
            Reject(key, ABTestError.NO_CLIENT_TEST_INSTANCE_IMPL, ForcedToReject);
        }
        else if (Setting(PolicyKey) is not EnumTestImplPolicy.WEAK && ImplementationOf(test) is null)
        {
            Reject(key, ABTestError.NO_CLIENT_TEST_INSTANCE_IMPL);
        }
        else if (test.VariantData is null)
        {
            Reject(key, ABTestError.INVALID_VARIANT);
        }
        else
        {
            Join(test.Clone());
        }
    }

    private void Join(ABTestInstanceData test)
    {
        (test.RegisterTimestamp, test.RegisterAppVersion, test.RegisterBuildNumber) = (Now, HWApp.AppVersion, BuildNumber);
        if (test.TestInstanceStatus != Accepted)
            test.TestInstanceStatus = Assigned;
        Keep(test);
        if (test.TestInstanceStatus == Accepted)
            FinishWithSuccess(test);
        else
            Notify(test.TestKey, Accepted, reason: null);
    }

    private void Reject(string? testKey, ABTestError error, string? reason = null)
    {
        reason ??= error.ToString();
        if (!string.IsNullOrEmpty(testKey))
            Notify(testKey, Rejected, reason);
        FinishWithError((int)error, reason);
    }

    private void Notify(string? testKey, string status, string? reason) =>
        adapter.NotifyStatus(
            Signed(new NotifyStatusRequest { TestKey = testKey, TestInstanceStatus = status, Reason = reason }), OnNotified, OnNotifyError);

    private void OnNotified(NotifyStatusResponse? response, string? raw)
    {
        Logger.Info($"NotifyStatus API call returned SUCCESS. [{raw}]");
        if (Current is { } test && response is { ResponseStatus: Ok, TestInstanceStatus: Accepted } && response.TestKey == test.TestKey)
        {
            test.TestInstanceStatus = Accepted;
            Keep(test);
            ImplementationOf(test)?.RegisterSuccessHandler(test);
            FinishWithSuccess(test);
            return;
        }

        if (response?.TestInstanceStatus == Rejected)
            ForgetForcedExit(response.TestKey);
        if (!_isLoaded)
            FinishSilently();
    }

    private void OnNotifyError(ErrorResponse error, string? raw)
    {
        Logger.Info($"NotifyStatus API call returned ERROR. [{raw}]");
        if (!_isLoaded)
            FinishSilently();
    }

    private void OnTestStatus(GetTestStatusResponse? response, string? raw)
    {
        Logger.Info($"GetTestStatus API call returned SUCCESS. [{raw}]");
        switch (response?.TestStatus, Current)
        {
            case (Published, { TestInstanceStatus: Assigned } test):
                Notify(test.TestKey, Accepted, reason: null);
                break;
            case (Aborted or UsersReleased, { } test):
                Logger.Info(
                    $"User is released from the test, which is {response?.TestStatus} now. [{userService.GetUserID()}, {test.TestKey}]");
                LeaveTest();
                FinishWithExit(test);
                break;
            case (Published, _) or (_, null):
                FinishSilently();
                break;
            default:
                TagEvents();
                FinishSilently();
                break;
        }
    }

    private void OnTestStatusError(ErrorResponse error, string? raw)
    {
        Logger.Info($"GetTestStatus API call returned ERROR. [{raw}]");
        TagEventsIfAccepted();
        FinishSilently();
    }

    private void FinishSilently() => Finish("silently", tell: null);

    private void FinishWithSuccess(ABTestInstanceData test)
    {
        TagEvents();
        Finish("success", () =>
        {
            _callbacks?.RegisterSuccess(test);
            EventDispatcher.DispatchEvent("ab-register-test-success", new() { ["testInstanceData"] = test });
        });
    }

    private void FinishWithError(int code, string? message) => Finish("error", () =>
    {
        _callbacks?.RegisterError(code, message);
        EventDispatcher.DispatchEvent("ab-register-test-error", new() { ["errorCode"] = code, ["errorMessage"] = message ?? "" });
    });

    private void FinishWithExit(ABTestInstanceData test) => Finish("exit test", () =>
    {
        ImplementationOf(test)?.ExitTestHandler(test.TestKey ?? "");
        _callbacks?.ExitTest(test.TestKey ?? "", null);
        EventDispatcher.DispatchEvent("ab-exit-test", new() { ["testInstance"] = test });
    });

    private void Finish(string how, Action? tell)
    {
        (_isLoading, _isLoaded) = (false, true);
        Logger.Info("Finishing AB Test flow with " + how);
        tell?.Invoke();
        _callbacks?.Completed();
        EventDispatcher.DispatchEvent("ab-test-boot-flow-completed");
    }
}

namespace Quillmere.Backend.AbTests;

/// <summary>The player is in one test at most.</summary>
public interface IABTestService
{
    ABTestInstanceData? GetRegisteredTest();

    bool IsInABTest();

    bool IsABTestLoading();

    bool IsABTestLoaded();

    bool ForceToExitCurrentTest();
}

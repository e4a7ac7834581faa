namespace Quillmere.Backend.AbTests;

/// <summary>Code of the game that belongs to the test of one slug.</summary>
public interface ITestImpl
{
    string TestSlug { get; }

    void RegisterSuccessHandler(ABTestInstanceData instance);

    void ExitTestHandler(string testKey);
}

public abstract class AbstractTestImpl(string testSlug) : ITestImpl
{
    public string TestSlug => testSlug;

    public abstract void RegisterSuccessHandler(ABTestInstanceData instance);

    public abstract void ExitTestHandler(string testKey);
}

/// <summary>Lets a test of its slug pass the strict policy, and does nothing.</summary>
public sealed class MockTestImpl() : AbstractTestImpl("mock_test_impl_key")
{
    public override void RegisterSuccessHandler(ABTestInstanceData instance) { }

    public override void ExitTestHandler(string testKey) { }
}

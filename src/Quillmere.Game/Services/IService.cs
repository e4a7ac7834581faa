namespace Quillmere.Services;

/// <summary>What the registry keeps: woken, then started when it is registered, destroyed with the registry.</summary>
public interface IService
{
    void Awake();

    void Start();

    void Destroy();
}

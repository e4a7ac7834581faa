namespace Quillmere.Services.Factories;

/// <summary>Knows what a factory begins with.</summary>
public interface IFactoryInitalizer<T>
{
    void Init();

    List<T> GetAllData();
}

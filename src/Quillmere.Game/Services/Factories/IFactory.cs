/*
 * Sets out a factory's life as Init, Destroy and IsInitialized, each answering with a bool.
 */
namespace Quillmere.Services.Factories;

public interface IFactory
{
    bool Init(bool storeAsSingleton);

    bool Destroy();

    bool IsInitialized();
}

/*
 * Lets an object name the key under which SingletonFactory adds it.
 */
namespace Quillmere.Services.Factories;

public interface ISingletonInstance
{
    string GetSingletonKey();
}

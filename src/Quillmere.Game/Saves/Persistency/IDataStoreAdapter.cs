using Quillmere.Services.Events;

namespace Quillmere.Saves;

/// <summary>A store behind the persistency service.</summary>
public interface IDataStoreAdapter : IRDataStore, IWDataStore, IListenable<object>;

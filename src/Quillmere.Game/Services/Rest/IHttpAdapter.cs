namespace Quillmere.Services.Rest;

/// <summary>What a service talks to its server through; configurations hold adapters of both kinds.</summary>
public interface IHttpAdapter;

namespace Quillmere.Interface;

/// <summary>An entry of a list, which shows one value.</summary>
public interface IListData
{
    void SetData(object? value);
}

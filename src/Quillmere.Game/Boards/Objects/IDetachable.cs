namespace Quillmere.Boards;

/// <summary>A notice or meter over the board that whoever shows it can take down.</summary>
public interface IDetachable
{
    void Detach();
}

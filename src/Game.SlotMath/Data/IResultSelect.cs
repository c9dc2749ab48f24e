namespace Game.Slots.Data;

public interface IResultSelect
{
    bool IsSatisfy { get; }

    /// <summary>The name that applies.</summary>
    string Result { get; }
}

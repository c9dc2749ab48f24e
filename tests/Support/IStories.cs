namespace Support;

/// <summary>
/// Stories that are made from data, such as one for each machine. The tour plays them with all others.
/// </summary>
public interface IStories
{
    IEnumerable<Story> All();
}

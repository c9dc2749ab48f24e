namespace Engine.Screens;

/// <summary>
/// A screen's class that can fill itself with made-up data, so that it can be looked at without the game around it.
/// </summary>
public interface ISample
{
    void FillSample();
}

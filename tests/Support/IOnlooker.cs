namespace Support;

/// <summary>Watches a played game, as the tour does. It changes nothing of what happens.</summary>
public interface IOnlooker
{
    /// <summary>Before the game's first frame.</summary>
    void Begins(PlayedGame game) { }

    /// <summary>Whoever waits for the server waits for this too.</summary>
    bool Holds => false;

    /// <summary>A dialog has come to rest on top of everything, or has gone before that.</summary>
    /// <param name="wanted">The story has waited for it; others are met in passing.</param>
    void Meets(PlayedGame game, UIDialog dialog, bool wanted);

    /// <summary>A frame is over.</summary>
    void Sees(PlayedGame game) { }

    /// <summary>The story finds this moment worth a picture.</summary>
    void Picture(PlayedGame game, string title);
}

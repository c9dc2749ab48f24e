namespace Game.Lobby;

/// <summary>Ends the list of favourites, and says how a machine gets into it.</summary>
public sealed class FavouritesNoteScrollItem : LoopCardScrollItem;

namespace Game.Social;

/// <summary>A member of the social network.</summary>
public sealed class FacebookInfo
{
    /// <summary>Before the name of one of the game's own pictures, in the place of an address.</summary>
    internal const string OwnPicture = "picture:";

    public FacebookInfo() { }

    /// <param name="record">As the network sends it.</param>
    public FacebookInfo(Dict record)
    {
        id = DictionaryUtil.GetDictStringByKey(record, "id");
        name = DictionaryUtil.GetDictStringByKey(record, "name");
        email = DictionaryUtil.GetDictStringByKey(record, "email");
        pictureURL = DictionaryUtil.GetObject(record, "picture", "data", "url") as string;
    }

    public string? id, name, pictureURL, email;

    /// <summary>
    /// Shows the kept picture first, then a fresh one. Each is told to everybody, with the member's id.
    /// </summary>
    public void LoadIcon()
    {
        if (!ISocialNetwork.Current.IsLoggedIn || string.IsNullOrEmpty(id)) return;
        if (pictureURL?.StartsWith(OwnPicture, StringComparison.Ordinal) == true)
        {
            Stage.Current.Post(() => OnIconLoadedSuccess(pictureURL, pictureURL[OwnPicture.Length..]));
            return;
        }
        // Ids come from outside, so they don't name files themselves.
        var path = FacebookSocial.RootPath == "" ? "" : Path.Combine(FacebookSocial.RootPath, DESUtil.GetMD5(id));
        if (path != "") Stage.Current.Routines.Start(FileUtil.LoadLocalPicture(path, OnIconLoadedSuccess));
        Stage.Current.Routines.Start(FileUtil.LoadPictureFromWebSaveToLocal(pictureURL, path, OnIconLoadedSuccess));
    }

    public void OnIconLoadedSuccess(string? url, string picture) =>
        Stage.Current.Bus.Send(FacebookSocial.ON_ICON_LOAD_SUCCESS, id!, picture);
}

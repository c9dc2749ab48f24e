namespace Game.Dialogs;

/// <summary>
/// What a player has got, and what no dialog has told him yet. The game may end before that; then his next one tells it.
/// </summary>
/// <param name="kind">Names the list in the store. Each player has his own.</param>
public sealed class UntoldNotes(string kind)
{
    const string Name = "id";

    /// <summary>A dialog has been seen when it has shown for so many seconds.</summary>
    const double Glance = 0.2;

    string Key => kind + AccountManager.Instance.uid;

    /// <summary>The oldest comes first.</summary>
    public List<Dict> All => [.. (Json.ParseList(SharedPrefs.GetStringDecrypt(Key)) ?? []).OfType<Dict>()];

    public static string IdOf(Dict note) => DictionaryUtil.GetDictStringByKey(note, Name);

    /// <summary>Takes the place of an earlier note with this id.</summary>
    public void Keep(string id, Dict note)
    {
        var notes = All;
        note[Name] = id;
        if (notes.FindIndex(kept => IdOf(kept) == id) is >= 0 and var place) notes[place] = note;
        else notes.Add(note);
        Write(notes);
    }

    public void Forget(string id)
    {
        var notes = All;
        if (notes.RemoveAll(note => IdOf(note) == id) > 0) Write(notes);
    }

    /// <summary>The dialog tells it now.</summary>
    public void ForgetOnceSeen(string id, UIDialog dialog) => dialog.After(Glance, () =>
    {
        // Behind the notice of a failed request it may only have opened to be swept away with the scene.
        if (OOPSTDialog.IsShowing) ForgetOnceSeen(id, dialog);
        else Forget(id);
    });

    void Write(List<Dict> notes)
    {
        SharedPrefs.SetStringEncrypt(Key, notes.Count == 0 ? null : Json.Write(notes.ToList<object?>()));
        SharedPrefs.Save();
    }
}

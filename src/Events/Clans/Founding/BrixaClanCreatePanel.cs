/*
 * Collects the name and description, cleans them when a field is left, and adds them to the shared
 * form that the pickers also write to. CreateClub refuses an empty name or one with a listed word,
 * then calls Send. Send founds the club at once or opens the gem dialog. A subclass can replace
 * the button's path and Send while keeping these checks.
 */
using Game.Profile;
using static Events.Clans.ClanViews;

namespace Events.Clans.Founding;

/// <summary>The form of a new club. Logo, type and VIP level are written by their pickers.</summary>
public class BrixaClanCreatePanel : Component
{
    [Child("ContentPanel/NameInput")] protected InputField nameInput = null!;
    [Child("ContentPanel/DescriptionInput")] protected InputField descInput = null!;

    /// <summary>The name held a listed word when it was last left.</summary>
    bool hasSensitive;

    protected virtual string ButtonPath => "ContentPanel/BtnCreate";

    protected override void Created()
    {
        nameInput.Changed.Add(_ => OnNameInputChange());
        nameInput.Ended.Add(OnNameInputEndEdit);
        descInput.Ended.Add(OnDescInputEndEdit);
        nameInput.Shows = descInput.Shows = static typed => ShieldLexiconManager.Instance.Clean(typed);
        Node.OnTap(ButtonPath, CreateClub);
        // Called once by hand, so that the mask and the button match the name field before
        // anything is typed.
        OnNameInputChange();
    }

    void OnNameInputChange()
    {
        Node.Switch(ButtonPath + "/Mask", nameInput.Text == "");
        Node.Get<Button>(ButtonPath)!.Enabled = nameInput.Text != "";
    }

    void OnNameInputEndEdit(string text)
    {
        var lexicon = ShieldLexiconManager.Instance;
        // The flag is taken from the text as typed. The field then holds the starred text, so
        // CreateClub goes by the flag.
        var starred = lexicon.SearchFilterWordAndReplace(text, out hasSensitive, '*', true);
        nameInput.Text = lexicon.zfRegex.Replace(starred, "*");
    }

    void OnDescInputEndEdit(string text) => descInput.Text = ShieldLexiconManager.Instance.Clean(text);

    void CreateClub()
    {
        if (nameInput.Text == "") return;
        if (hasSensitive)
        {
            Clan.OpenBrixaClanCreateFailDialog(BrixaClanCreateFailDialog.ListedWord);
            return;
        }
        (Clan.clan["name"], Clan.clan["desc"]) = (nameInput.Text, descInput.Text);
        Send();
    }

    protected virtual void Send()
    {
        // The gem dialog is passed over when IsCanCreateClub holds.
        if (Clan.IsCanCreateClub()) Clan.OnCreateBrixaClanResponse(BrixaClanCreateSuccessDialog.Show);
        else Clan.Open<BrixaClanCreateDialog>();
    }
}

/*
 * Runs one pick of the hat game. InitData shows the picks left, the hats opened so far and the
 * jackpots, then gives each hat its index and tap handler. A tap goes to Pick, which blocks the
 * board, sends the hat's index and shows the jackpot that the reply names. OnButtonAction then
 * opens the win dialog, by way of the choose dialog when picks remain, and the end of the win
 * dialog closes this one.
 */
namespace Events.PickBonus;

/// <summary>
/// Ten hats, and a jackpot under each. The game ends after one pick; the next has an event of its own.
/// </summary>
public sealed class PickBonusGameMainDialog : UIDialog
{
    const string Key = OpenPickBonusGameDialog.Key;

    [Child("ContentPanel/BtnMask")] Node mask = null!;
    [Child("ContentPanel/PickleftText")] Label PickleftText = null!;

    List<IncreaseText> increaseTexts = [];
    List<PickBonusButtonNode> pickBonusList = [];

    /// <param name="part">Of the pick bonus's bundles.</param>
    internal static void Open<T>(string part, Action<T> init, Action? closed = null) where T : UIDialog =>
        new PlainEvent(PickBonusMainDialog.Key).Open(part, init, closed);

    internal static string PickLeft(int count) => $"PICK LEFT: {count}";

    public override void InitUI()
    {
        base.InitUI();
        bResponseBackButton = false;
        SetMyBackGroundMusic("PickBonusMain", "Bg");
        increaseTexts = Node.Find("ContentPanel/Tiers")!.GetAllBelow<IncreaseText>();
        pickBonusList = Node.GetAllBelow<PickBonusButtonNode>();
        // The pool is stored before this message is sent, so it can't be null here.
        Listen(PickerBonusData.PickerBonusRefresh, () =>
            ShowTiers(PickerBonusData.Instance.GetPickerBonusSeverData()!.GetPool));
    }

    /// <param name="para">Goes to the server with the win.</param>
    public void InitData(Dict data, Dict? para)
    {
        RefreshData(data);
        // A hat's index is its place in the node tree. It is what the server is sent and what
        // pickList refers to, so reordering the hats in the layout changes which one is meant.
        foreach (var (index, hat) in pickBonusList.Index())
        {
            hat.ParsePickButtonNodeData(index);
            hat.ButtonAction(() => Pick(hat, para));
        }
    }

    public void RefreshData(Dict data)
    {
        PickleftText.Text = PickLeft(DictionaryUtil.GetIntByKey(data, "pickLeft"));
        // The lists are paired by position: pickList [4, 7] with pickJackpot [2, 0] opens hat 4 on
        // jackpot 2 and hat 7 on jackpot 0. An index without a hat is skipped.
        foreach (var (index, tier) in Numbers(data, "pickList").Zip(Numbers(data, "pickJackpot")))
            pickBonusList.ElementAtOrDefault(index)?.Show(tier);
        ShowTiers(tier => Coins(data, tier));
    }

    public void SetBtnMask(bool active) => mask.ActiveSelf = active;

    void ShowTiers(Func<int, long> coins)
    {
        foreach (var (tier, text) in increaseTexts.Index()) text.SetTo(coins(tier), 0);
    }

    void Pick(PickBonusButtonNode hat, Dict? para)
    {
        // Up before the request goes out, so that a second tap can't send another pick while the
        // first is pending.
        SetBtnMask(true);
        AudioManager.Instance.PlayEffectAudio("PickBonusMain", "Audio/", "pickbonus_1");
        hat.SendRequest(reply =>
        {
            // The reply may arrive after the dialog has gone.
            if (Destroyed) return;
            var data = DictionaryUtil.GetDictionaryValue(reply, Key);
            // After a failure the player may try again, or leave the pick for later.
            SetBtnMask(data != null);
            // After a success the mask stays and the close button goes, which leaves the win
            // dialog to close this one.
            BtnClose!.Node.ActiveSelf = data == null;
            if (data == null) return;
            // The last entry of pickJackpot belongs to the pick just made, so a successful reply
            // needs at least one.
            var (left, tier) = (DictionaryUtil.GetIntByKey(data, "pickLeft"), Numbers(data, "pickJackpot")[^1]);
            PickleftText.Text = PickLeft(left);
            hat.Show(tier);
            increaseTexts[tier].Node.Parent!.Get<Engine.Animation.Animator>()?.Trigger("win");
            this.After(1.6, () => OnButtonAction(left, Coins(data, tier), para));
        });
    }

    public void OnButtonAction(int count, long coins, Dict? para)
    {
        if (count == 0) ShowWin();
        else Open<PickBonusGameChooseDialog>("Choose", dialog => dialog.OnChoose(count, ShowWin));

        void ShowWin() => Open<PickBonusGameWinDialog>("Win", dialog => dialog.OnInit(coins, para), Close);
    }

    static List<int> Numbers(Dict data, string key) =>
        Utilities.ListObjectToListInt(DictionaryUtil.GetListValue(data, key) ?? []);

    /// <summary>
    /// The reply gives a jackpot as a multiple of timelyBonus: 5 at a bonus of 1,000 makes 5,000
    /// coins. A missing entry counts as 0.
    /// </summary>
    static long Coins(Dict data, int tier) => UserProfile.Instance.timelyBonus
        * Utilities.CastValueLong(DictionaryUtil.GetListValue(data, "jackpot")?.ElementAtOrDefault(tier) ?? 0);
}

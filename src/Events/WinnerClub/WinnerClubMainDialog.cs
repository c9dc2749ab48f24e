using Game.Slots.Data;

namespace Events.WinnerClub;

/// <summary>The club's lounge: what members get, their machines, and the way to the next card.</summary>
public sealed class WinnerClubMainDialog : ShowingUIDialog
{
    public const string CloseMianDialog = "CloseMianDialog";
    const string Cards = "Ledge/Card", List = "ContentPanel/List/Viewport/Content";

    /// <summary>Runs when it closes: the way on to the lobby, when the home button has opened it.</summary>
    [KeepOut] public Action? mGoBackCallBack;

    public bool IsOpen { get; private set; }

    static WinnerClubManager Club => WinnerClubManager.Instance;

    public override void InitUI()
    {
        BtnClose = Node.Get<Button>("Top/BtnClose");
        base.InitUI();
        IsOpen = true;
        foreach (var machine in Club.MachineList.Select(DataConfigManager.GetInstance().GetSlotMachineConfigByName))
            if (machine != null)
                Node.Find(List)!.Add(Game.UI.Templates.Load("WinnerClubCard")!)
                    .Get<WinnerClubCardContainer>()!.Show(machine);
        Club.ShowPoints(Node, "Ledge/Slider", UserProfile.Instance.winnerClubPoint);
        Node.Write("Ledge/Title",
            $"{Utilities.ThousandSeparatorNumber(Club.pointCount)} POINTS = {Club.buffTime} DAYS IN THE CLUB");
        ChangeBuff();
        this.LeadOn(1, Club.OpenGuideDialog);
        Listen(CloseMianDialog, () =>
        {
            mGoBackCallBack = null;
            Close();
        });
    }

    /// <summary>Counts down the card that runs; a second one waits behind it.</summary>
    void ChangeBuff()
    {
        var buff = WinnerClubManager.Membership;
        var ends = DictionaryUtil.GetListValue(buff?.ExtraData, "existBuffList")?
            .Select(static end => TimeUtils.ToDateTimeFromMillTimeStamp(Utilities.CastValueLong(end)))
            .Where(static end => end > ServerTime.Now).ToList() ?? [];
        Node.Switch($"{Cards}/Card1", buff != null);
        Node.Switch($"{Cards}/Card2", ends.Count > 1);
        Node.Switch($"{Cards}/Empty", buff == null);
        Node.Write("Top/Time/Text", "GUEST");
        if (buff == null) return;
        CountdownText.Start(Node, "Top/Time/Text", ends.Count > 1 ? ends[0] : buff.GetExpireDateTime(),
            () => this.After(1, ChangeBuff), form: TimeForm.DaysUpper);
    }

    public override void Close()
    {
        // On its way in it stays, and can be closed later.
        if (!IsOpen || MUIDisplayState != UIDisplayState.Normal) return;
        IsOpen = false;
        if (mGoBackCallBack is { } back) AddCloseOnClick(back);
        base.Close();
    }
}

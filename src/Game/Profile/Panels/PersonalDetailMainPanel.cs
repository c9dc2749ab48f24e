/*
 * Fills the main page of the profile. Created writes the level, wires the buttons and listens for
 * changes of riches, name and VIP level; each listener simply writes its part again from the
 * current data. The Winner Club block is set up once, at creation, and its text line shows either
 * the points or a running countdown.
 */
using Game.Actions;
using Game.Audio;
using Game.Dialogs;
using Game.Features;
using Game.Profile.Editing;
using Game.Shop.Vip;

namespace Game.Profile.Panels;

/// <summary>Head, name, level, riches and memberships.</summary>
public sealed class PersonalDetailMainPanel : Component
{
    const string Club = "DetailPanel/WinnerClub";

    protected override void Created()
    {
        var player = UserProfile.Instance;
        Node.Write("DetailPanel/Level/Text", FormattableString.Invariant($"LEVEL {player.lv}"));
        Node.OnTap("DetailPanel/BtnEdit", static () => DialogManager.OpenAtOnce<PersonalDetailEditDialog>());
        SellAt("DetailPanel/Balance", "Credits");
        SellAt("DetailPanel/Gems", "Gems");
        // The amount in the message is ignored; both riches are read afresh.
        Listen<long>(UserProfile.CoinsShownMsg, _ => ShowRiches());
        Listen<long>(UserProfile.GemsShownMsg, _ => ShowRiches());
        Listen(PersonalDetailManager.RefreshNameMsg, RefreshPlayerName);
        Listen("VIPLevelUpMag", ShowVip);
        Node.OnTap("DetailPanel/Vip", () =>
        {
            DialogManager.OpenAtOnce<VipMoreInfoDialog>(new QMAction().SetOwnerName(Node.Name).SetOwner(this));
            AudioEntity.Instance.PlayClickEffect();
            ThirdPartyTraceManager.Instance.LOBBY_ICON_Trace(Node.Name);
        });
        ShowVip();
        ShowWinnerClub();
        RefreshPlayerName();
    }

    /// <summary>
    /// The amounts are written at each showing, so Created needn't do it.
    /// </summary>
    protected override void Shown() => ShowRiches();

    public void RefreshPlayerName() => Node.Write("DetailPanel/Name", PersonalDetailManager.GetPlayerName());

    void ShowRiches()
    {
        // Coins come from the shown amount, gems from the balance itself.
        Node.Write("DetailPanel/Balance/Text", UserProfile.Instance.shownCoin);
        Node.Write("DetailPanel/Gems/Text", UserProfile.Instance.gems);
    }

    void SellAt(string path, string page)
    {
        // The whole field and the small button on it open the same page of the shop.
        foreach (var button in new[] { path, path + "/BtnOpen" })
            Node.OnTap(button, () =>
            {
                AudioEntity.Instance.PlayClickEffect();
                MonoFun_Slot.OpenShopWithAction(Node, "BtnOpen", btnMessageType: page);
            });
    }

    void ShowVip()
    {
        var vip = VipConfig.GetInstance();
        var name = vip.GetCurrentVipData().Name;
        Node.Write("DetailPanel/Vip/Text", name.ToUpperInvariant());
        MonoFun.FindImageAndSetTexture(Node, "DetailPanel/Vip/Icon", TypeUtil.VipLevelIconByName(name));
        // The booster sign appears only outside a machine.
        Node.Switch("DetailPanel/Vip/BoosterPanel", vip.HasVipBooster && Slots.Runtime.SlotController.Current == null);
    }

    void ShowWinnerClub()
    {
        // An event that is missing or not unlocked hides the whole block, and nothing more is set
        // up.
        var club = LiveEvents.Find("WinnerClub") is { IsUnlock: true } running ? running : null;
        Node.Switch(Club, club != null);
        if (club == null) return;
        // Read once: the lock, the text and the tap below all go by this value.
        var locked = club.CheckLimitLevel();
        Node.Switch(Club + "/Lock", locked);
        Node.Switch(Club + "/Text", !locked);
        Node.Write(Club + "/LockTipPanel/Text",
            FormattableString.Invariant($"Reach level {club.levelLimit} to unlock"));
        Node.OnTap(Club, () =>
        {
            AudioEntity.Instance.PlayClickEffect();
            if (locked)
            {
                Node.ToggleTip(Club + "/LockTipPanel");
                return;
            }
            club.OpenIndieGameMainPanelDialog();
            ThirdPartyTraceManager.Instance.LOBBY_ICON_Trace(Node.Name);
        });
        // Stands until a countdown takes over the same text, and for good if there is no buff.
        ShowPoints();
        if (locked || BuffDataManager.Instance.GetBuffNodeByKey("WinnerClub") is not { } buff) return;
        // With two or more entries in the list, the first is an end time in Unix milliseconds: the
        // countdown runs to it, then on to the end of the buff, and then the points return. With
        // fewer entries, or a first one that isn't a long, it runs straight to the buff's end.
        if (DictionaryUtil.GetListValue(buff.ExtraData, "existBuffList") is [long first, _, ..])
            TimeDown(TimeUtils.ToDateTimeFromMillTimeStamp(first), () => TimeDown(buff.EndDateTime, ShowPoints));
        else TimeDown(buff.EndDateTime, ShowPoints);
    }

    void ShowPoints() => Node.Write(Club + "/Text", (long)UserProfile.Instance.winnerClubPoint);

    void TimeDown(DateTime end, Action ended) =>
        CountdownText.Start(Node, Club + "/Text", end, ended, form: TimeForm.DaysUpper);
}

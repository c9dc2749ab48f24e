/*
 * Runs the cards that lead from the profile to its features, one class a card over a shared base.
 * On creation the base hides the node and stops if the feature isn't there; otherwise it writes
 * the text, asks whether the feature is open, and shows either the lock or the button. Subclasses
 * fill in these steps, and a tap leads to a profile tab, the clan or the Facebook login.
 */
using Game.Features;
using Game.Social;

namespace Game.Profile.Panels;

/// <summary>A card on the profile's first page that leads to a feature.</summary>
public class PersonalMainItem : Component
{
    /// <summary>The game has the feature.</summary>
    protected virtual bool IsThere => true;

    protected override void Created()
    {
        // Must come first: the medal and clan cards use their event without a null check in the
        // later steps, relying on IsThere having found it.
        if (!IsThere)
        {
            Node.ActiveSelf = false;
            return;
        }
        SetContentText();
        var open = CheckSatisfy();
        Node.Switch("Lock", !open);
        Node.Switch("BtnGo", open);
        Node.OnTap("BtnGo", OnClick);
    }

    protected virtual void SetContentText() { }
    protected virtual bool CheckSatisfy() => true;
    protected virtual void OnClick() { }

    /// <summary>
    /// CheckLimitLevel is true while the feature is still locked by level, so a levelLimit of 20
    /// gives "Reach", "level 20", "to unlock" on three lines.
    /// </summary>
    protected void Say(IndieGameBase feature, string open) => Node.Write("Text",
        feature.CheckLimitLevel()
            ? FormattableString.Invariant($"Reach\nlevel {feature.levelLimit}\nto unlock") : open);
}

public sealed class PersonalMedalMainItem : PersonalMainItem
{
    static IndieGameBase? Medals => LiveEvents.Find("Medal");

    protected override bool IsThere => Medals?.IsRunning == true;
    protected override void SetContentText() => Say(Medals!, "Check your medals!");
    /// <summary>
    /// Needs the bundles as well as the level, so the lock can show although Say, which goes by
    /// level alone, wrote the open text.
    /// </summary>
    protected override bool CheckSatisfy() => !Medals!.CheckLimitLevel() && Medals.IsAllBackLoadBundleLoad();
    protected override void OnClick() => PersonalDetailDialog.ShowTab(CommonBtnMessageType.PersonalMedal);
}

public sealed class PersonalBrixaClanMainItem : PersonalMainItem
{
    static IndieGameBase? Clans => LiveEvents.Find("BrixaClan");

    protected override bool IsThere => Clans?.IsGameValid() == true;
    protected override void SetContentText() => Say(Clans!, "Join now! Win together!");
    protected override bool CheckSatisfy() => !Clans!.CheckLimitLevel();
    protected override void OnClick() => ProfileNeighbours.OpenClan();
}

public sealed class PersonalPuzzlesMainItem : PersonalMainItem
{
    protected override void OnClick() => PersonalDetailDialog.ShowTab(CommonBtnMessageType.PersonalPuzzles);
}

public sealed class PersonalPropsMainItem : PersonalMainItem
{
    protected override void OnClick() => PersonalDetailDialog.ShowTab(CommonBtnMessageType.PersonalProps);
}

public sealed class PersonalFaceBookMainItem : PersonalMainItem
{
    protected override bool IsThere => !ISocialNetwork.Current.IsLoggedIn;

    protected override void Created()
    {
        base.Created();
        // IsThere is read only on creation, so a login made later has to hide the card from here.
        Listen(FacebookSocial.ON_FACEBOOK_LOGIN_SUCCESS, () => Node.ActiveSelf = false);
    }

    protected override void OnClick()
    {
        if (ISocialNetwork.Current.IsLoggedIn) return;
        FacebookSocial.Instance.Loggin(Node);
        ThirdPartyTraceManager.Instance.LOBBY_ICON_Trace(Node.Name);
    }
}

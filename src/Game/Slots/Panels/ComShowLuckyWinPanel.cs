/*
 * Shows a tip when a LuckyData message arrives, with the sum and the winner's avatar. Created
 * first hangs the activity's own sign on the mask, then subscribes; OnShow fills the texts and
 * opens the panel directly, without the queue message that ComJkptWinPanel sends.
 */
using Game.Actions.Activities;
using Game.Profile;
using Game.Resources;

namespace Game.Slots.Panels;

/// <summary>Another player's lucky win, as the server tells it.</summary>
public sealed record LuckyData(string uid, long coins, string url = "", string name = "", string facebookUrl = "",
    string avatarFrame = "");

/// <summary>Tells of another player's lucky win.</summary>
public class ComShowLuckyWinPanel : AniTipPanel
{
    public const string ComShowLuckyWinMsg = "ComShowLuckyWinMsg";
    const string Activity = "LuckyTimes";

    protected override void Created()
    {
        // The tests run from left to right, so the bundle is touched only if the level check
        // passes, the mask exists and a path is configured. If one fails, the tip merely lacks its
        // sign.
        if (ActivityDataManager.Instance.GetCheckLevel(Activity) && Node.Find("AnimationPanel/Mask") is { } mask
            && Setting("ResourcePath") is { Length: > 0 } path
            && AssetBundle.LoadTemplate(Setting("BundleName"), path) is { } sign)
            mask.Add(sign).Scale = new(0.5f);
        base.Created();
        Listen<LuckyData>(ComShowLuckyWinMsg, OnShow);
    }

    void OnShow(LuckyData? lucky)
    {
        // A null message still opens the panel, with the text and avatar it had before.
        if (lucky != null)
        {
            MonoFun.FindTextAndSetText(Node, "AnimationPanel/Content",
                $"A lucky player won the reward \n"
                    + $"<color=#FFFF00FF><size=25>{Utilities.ThousandSeparatorNumber(lucky.coins)}</size></color>\n" +
                "in <color=#FF6A70><size=25>LUCKY TIMES</size></color>");
            ComJkptWinTipsPanel.ShowWinner(Node.Get<AvatarIconUI>("AnimationPanel/Avatar"), lucky.uid, lucky.url,
                lucky.facebookUrl, lucky.avatarFrame);
        }
        ShowAniTipsPane();
    }

    static string Setting(string key) =>
        DictionaryUtil.GetStringValue(QMConfig.Instant.Data, "", Activity, key);
}

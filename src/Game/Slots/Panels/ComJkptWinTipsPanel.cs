/*
 * Fills a jackpot tip with the winner's name, avatar, sum and machine picture. ComJkptWinPanel
 * queues the tip with the win inside its event, and OpenTipPanel takes it out again when the tip's
 * turn comes.
 */
using Engine.Graphics;
using Game.Profile;
using Game.Slots.Data;

namespace Game.Slots.Panels;

/// <summary>Who has won which jackpot, and on which machine.</summary>
public class ComJkptWinTipsPanel : AniTipPanel
{
    /// <summary>Shown for machines that this game doesn't know.</summary>
    public string defaultMachine = "1f3b0";

    public Image? machineImage;
    public AvatarIconUI? mAvatarIconUI;
    public Label? content;

    public override void OpenTipPanel()
    {
        base.OpenTipPanel();
        // Without a win in the event the tip still opens, with its contents as they were.
        if (qMEvent?.para.GetValueOrDefault(ComJkptWinPanel.JackpotWins) is not JackpotWinData win) return;
        // A winner without a name is shown by id, such as "Guest 42".
        var name = string.IsNullOrEmpty(win.name) ? "Guest " + win.user : win.name;
        // What players call themselves is no place for tags.
        MonoFun.SetText_text(content,
            $"{name.Replace('<', '‹')}\nWON THE {(win.jackpotID > 0 ? "JACKPOT" : "GRAND JACKPOT")}\n" +
            $" <color=#FFFF00FF><size=25>{Utilities.ThousandSeparatorNumber(win.coin)}</size></color>");
        ShowWinner(mAvatarIconUI, win.user, win.url, win.facebookUrl, win.avatarFrame);
        var card = DictionaryUtil.GetStringValue(QMConfig.Instant.GetDictionaryValue("SlotInfo", win.machine ?? ""), "",
            "Card");
        // Only the first word of the card counts: "a b" gives "a".
        MonoFun.SetImage_Texture(machineImage, card == "" ? defaultMachine : card.Split(' ')[0]);
    }

    /// <summary>
    /// ComShowLuckyWinPanel uses this too. An empty url becomes "Avatar_1", and a missing user,
    /// link or frame becomes "".
    /// </summary>
    internal static void ShowWinner(AvatarIconUI? head, string? user, string? url, string? facebookUrl,
        string? frame) => head?.InitAatar(
        user ?? "", PersonalDetailManager.GetSystemIconOrFaceBookIcon(string.IsNullOrEmpty(url) ? "Avatar_1" : url,
            facebookUrl ?? ""), frame ?? "");
}

using Engine.Graphics;
using Engine.Objects;
using Game.Account;
using Game.Slots.Data;
using Game.Slots.Runtime;

namespace Game.Features.Entry;

/// <summary>A bar that takes the winner club's look for members, in the lobby and on the club's machines.</summary>
public sealed class ChangeBGImage : Component
{
    public string change = "winnerClubBar";
    string normal = "";

    protected override void Created()
    {
        normal = Get<Image>()!.Style;
        foreach (var message in (string[])["OnSceneInit", "WinnerClubEnd", BuffDataManager.RefreshBuffMsg])
            Listen(message, ChangeBG);
        ChangeBG();
    }

    void ChangeBG() => Get<Image>()!.Style = BuffDataManager.Instance.CheckBuffExistByKey("WinnerClub")
        && (SlotController.Current == null || SlotServices.Current.WinnerClub is { IsWinnerClubMachine: true })
        ? change : normal;
}

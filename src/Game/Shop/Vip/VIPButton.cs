/*
 * Draws a lobby button's icon and its booster panel from the current VIP state, once at creation
 * and again whenever a level-up, a scene start or an activity's end is announced.
 */
using Game.Actions.Activities;
using Game.Lobby;

namespace Game.Shop.Vip;

/// <summary>The medal of the player's VIP level in the lobby; it opens the ladder.</summary>
public sealed class VIPButton : DialogButton
{
    public VIPButton() => dialog = nameof(VipMoreInfoDialog);

    protected override void Created()
    {
        base.Created();
        Listen("VIPLevelUpMag", OnLevelUp);
        Listen("OnSceneInit", OnLevelUp);
        // Redraws whichever activity has ended, without looking at the key.
        Listen<string>(ActivityDataManager.ActivityEndTime, _ => OnLevelUp());
        OnLevelUp();
    }

    void OnLevelUp()
    {
        var vip = VipConfig.GetInstance();
        MonoFun.FindImageAndSetTexture(Node, "Icon", vip.GetCurrentVipData().Icon);
        MonoFun.FindSceneObjectAndSetActive(Node, "BoosterPanel", vip.HasVipBooster);
    }
}

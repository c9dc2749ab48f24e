/*
 * Runs the dialog of one vault, chosen by e_LuckyVaultKey. A tapped key asks the manager for a
 * try; the answer comes back as PickMsg, which starts the flight, and Turn then plays the lock's
 * response. RefreshDialogUI brings places and hints in line with the manager's state, on KeyMsg
 * and again when the wheel has turned.
 */
using Engine.Animation;
using Events.Missions;

namespace Events.LuckyVault;

/// <summary>One vault and its keys. A key that is tapped flies to the lock, which rattles or gives way.</summary>
public sealed class LuckyVaultGameVaultPanelDialog : UIDialog
{
    [Child("ContentPanel/Box")] Node box = null!;

    public ELuckyVaultKey e_LuckyVaultKey;
    public float flyTime = 0.8f;

    static LuckyVaultGameManager Vault => LuckyVaultGameManager.Instance;

    public override void InitUI()
    {
        base.InitUI();
        for (var i = 0; i < LuckyVaultGameManager.Key_Max; i++) Key(i).LuckyVaultKeyInit(i, e_LuckyVaultKey);
        Node.OnTap("ContentPanel/DailyMission/BtnGo",
            static () => MissionMainPanelDialog.Open(MissionMainPanelDialog.Daily));
        Listen(LuckyVaultGameManager.KeyMsg, RefreshDialogUI);
        box.Write("Prize/Text", e_LuckyVaultKey == ELuckyVaultKey.goldKey ? Vault.GoldCoins : Vault.SilverCoins);
        RefreshDialogUI();
        CountdownText.Start(Node, "Top/Time/Text", Vault.vaultEndDateTime, Close);
        Listen<bool>(LuckyVaultGameManager.PickMsg, OnLuckyVaultGameCardResponseMsg);
    }

    /// <summary>
    /// During a try the closing is put off until the manager is free, and then checked again. The
    /// countdown closes through here too, so time running out doesn't cut off a try.
    /// </summary>
    public override void Close()
    {
        if (Vault.IsPicking) Vault.WhenFree(this, Close);
        else base.Close();
    }

    LuckyVaultKey Key(int index) => Node.Get<LuckyVaultKey>($"ContentPanel/key_{index}")!;

    void RefreshDialogUI()
    {
        for (var i = 0; i < LuckyVaultGameManager.Key_Max; i++)
        {
            var state = Vault.StateAt(e_LuckyVaultKey, i);
            // The place of a key that was missed or has been tried is no button.
            Key(i).Get<Button>()!.Enabled = state == "Key";
            // A held key that already sways in "normal" is left alone, since playing "Key" again
            // would stop the swaying.
            if (state != "Key" || Key(i).currentAniTrigger != "normal") Key(i).PlayAnimation(state);
        }
        Node.Switch("ContentPanel/DailyMission", Vault.NowLevelInfo?[e_LuckyVaultKey]?.Contains("Mission") == true);
        Node.Write("ContentPanel/Hint", Vault.KeyCount(e_LuckyVaultKey) > 0 ? "Tap a key. One of them fits!"
            : Vault.IsToCollect(e_LuckyVaultKey) ? "You have no key for this vault." : "The vault is open!");
    }

    void OnLuckyVaultGameCardResponseMsg(bool success)
    {
        // The message doesn't name a vault, so the stored key type decides whether it is meant for
        // this one.
        if (!success || Vault.pickKeyType != e_LuckyVaultKey) return;
        var key = Key(Vault.pickKeyIndex).Node.Find("Key")!;
        new FlyBezier(key) { timeRange = new(flyTime), endHideDelay = 0.3f }
            .CreateCoinBezierFrom(key, box.Find("Door/Wheel"), null, 1);
        // "Empty" is played whether the key fits or not. The refresh in Turn then gives the place
        // its actual state.
        Key(Vault.pickKeyIndex).PlayAnimation("Empty");
        AudioEntity.Instance.PlayEffect("fly");
        this.After(flyTime, Turn);
    }

    void Turn()
    {
        // The key has fitted if the vault is no longer to be collected. This relies on the reply
        // being stored before PickMsg is sent.
        var (wheel, fits) = (box.Find("Door/Wheel")!, !Vault.IsToCollect(e_LuckyVaultKey));
        // A fitting key turns the wheel fully round, then the door narrows to a twentieth and is
        // hidden. Otherwise the wheel moves 20 degrees and swings back.
        wheel.TurnTo(fits ? -360 : -20, fits ? 0.7 : 0.2).Then(() =>
        {
            RefreshDialogUI();
            AudioEntity.Instance.PlayEffect(fits ? "chestopen" : "sad");
            if (fits) box.Find("Door")!.ScaleTo(new(0.05f, 1), 0.4).Then(() => box.Switch("Door", false));
            else wheel.TurnTo(0, 0.3);
        });
    }
}

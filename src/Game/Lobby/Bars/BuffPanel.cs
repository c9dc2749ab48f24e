/*
 * Shows one buff with its remaining time. LobbyBuffPanel decides by Ends which panel starts and
 * which hide; a countdown that ends reports back to it.
 */
using Engine.Graphics;

namespace Game.Lobby;

/// <summary>One buff of the lobby's slot: counts down, and makes room at its end.</summary>
public class BuffPanel : PlayAnimationMono
{
    [Child("Animation/ExpireText")] Label? expireText = null;

    public string buff = "";

    /// <summary>
    /// Without the buff this is the earliest possible date, which LobbyBuffPanel takes as not
    /// running.
    /// </summary>
    protected internal virtual DateTime Ends =>
        BuffDataManager.Instance.GetBuffNodeByKey(buff)?.GetExpireDateTime() ?? default;

    public virtual void OnStartBuff()
    {
        Node.ActiveSelf = true;
        if (GetCurrentAniTrigger() != "normal") PlayAnimation("normal");
        if (expireText == null) return;
        expireText.Node.GetOrAdd<CountdownText>().Run(() => Ends, OnEndBuff);
    }

    public void Hide()
    {
        if (GetCurrentAniTrigger() == "normal") PlayAnimation("hide");
        else Node.ActiveSelf = false;
    }

    void OnEndBuff()
    {
        // The parent chooses the next panel before this one hides.
        Node.GetAbove<LobbyBuffPanel>()?.OnEndBuff();
        Hide();
    }
}

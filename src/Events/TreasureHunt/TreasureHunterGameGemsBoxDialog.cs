namespace Events.TreasureHunt;

/// <summary>Offers to open a box whose timer hasn't started, for the gems of its whole time.</summary>
public abstract class TreasureHunterGameGemsBoxDialog : UIDialog
{
    protected static TreasureHunterGameManager Hunt => TreasureHunterGameManager.Instance;

    /// <summary>Without a box there is nothing to offer, and it closes.</summary>
    protected void Offer(string? type, Dict ask, Action<Dict> bought)
    {
        if (string.IsNullOrEmpty(type))
        {
            ForceClose();
            return;
        }
        var gems = (long)Hunt.GetTreasureBoxTimeByType(type) * Hunt.TimeToGems;
        ask["useGems"] = gems;
        Node.Switch("ContentPanel/" + type, true);
        Node.Write("ContentPanel/BtnAccept/Price/Text", gems);
        Node.OnTap("ContentPanel/BtnAccept", () =>
        {
            if (MUIDisplayState != UIDisplayState.Normal) return;
            Hunt.UseGemsForTreasureBox(ask, reply =>
            {
                if (!Destroyed) ForceClose();
                bought(reply);
            });
        });
    }
}

namespace Game.Piggy;

/// <summary>The pig in the top bars, from the level that opens the piggy bank.</summary>
public sealed class PigButton : Component
{
    [Child("Pig")] Node pig = null!;

    protected override void Created()
    {
        MonoFun.FindButtonAndSetOnClick(Node, "Pig", OnPigButtonClick);
        Listen("LevelUpMag", Refresh);
        Listen(UserProfile.pigBankDataMsg, Refresh);
        Refresh();
    }

    void Refresh()
    {
        pig.ActiveSelf = PiggyEvents.Pot != null
            && UserProfile.Instance.lv >= QMConfig.Instant.GetIntValue(1, "PiggyBank", "levelLimit");
        MonoFun.FindSceneObjectAndSetActive(pig, "More", PiggyEvents.Sale.IsOn);
    }

    public void OnPigButtonClick() => PiggyEvents.OpenPiggy(Node);
}

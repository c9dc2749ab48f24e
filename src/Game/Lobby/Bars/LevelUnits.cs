namespace Game.Lobby;

/// <summary>Decorates the level's star while more experience is earned.</summary>
public sealed class LevelUnits : PlayAnimatorMono
{
    protected override void Created()
    {
        base.Created();
        Listen(BuffDataManager.RefreshBuffMsg, OnRefreshBuffMsg);
        OnRefreshBuffMsg();
    }

    /// <summary>Nothing tells of the end of a buff.</summary>
    protected override void Update()
    {
        base.Update();
        if (Stage.Clock.Frame % 60 == 0 && currentAniTrigger != Sign) OnRefreshBuffMsg();
    }

    public void OnRefreshBuffMsg() => PlayAnimation(Sign);

    static string Sign => Runs("LevelBlast") ? "LevelBlast" : Runs("DoubleXp") || Runs("LevelUpFaster")
        ? "DoubleXp" : "normal";

    static bool Runs(string buff) => BuffDataManager.Instance.CheckBuffExistByKey(buff);
}

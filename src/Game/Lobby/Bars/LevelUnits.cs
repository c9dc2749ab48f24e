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

    public void OnRefreshBuffMsg() =>
        PlayAnimation(Runs("LevelBlast") ? "LevelBlast" : Runs("DoubleXp") || Runs("LevelUpFaster")
            ? "DoubleXp" : "normal");

    static bool Runs(string buff) => BuffDataManager.Instance.CheckBuffExistByKey(buff);
}

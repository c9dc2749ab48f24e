namespace Events.TreasureHunt;

/// <summary>
/// The magic's meter on the ledge, and the door to its choices. It rests while a clown is in the way.
/// </summary>
public sealed class TreasureHunterGameTaskButton : PlayAnimatorMono
{
    [Child("Slider")] SmoothBar mSlider = null!;

    static TreasureHunterGameManager Hunt => TreasureHunterGameManager.Instance;

    protected override void Created()
    {
        base.Created();
        Node.OnTap("", () =>
        {
            if (!Hunt.CheckHasClownData()) Hunt.OpenTreasureHunterGameMagicBuffDialog();
        });
        Listen(HuntMsg.Magic, () => RefreshSliderValue(false));
        Listen<bool>(HuntMsg.MoveEnd, _ => RefreshSliderValue(false));
        RefreshSliderValue(true);
    }

    void RefreshSliderValue(bool IsInit)
    {
        PlayAnimation(Hunt.mClownData != null ? "disable" : Hunt.IsMagicFull ? "wild" : "idle");
        if (IsInit) mSlider.SetValue(Hunt.GetMagicBuffProgress());
        mSlider.SetValueSmooth(Hunt.GetMagicBuffProgress(), endCallBack: () =>
            Node.Write("Slider/Text", Utilities.TestPercentString1(Hunt.GetMagicBuffProgress())));
    }
}

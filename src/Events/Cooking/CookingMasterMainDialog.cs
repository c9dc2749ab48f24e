using static Events.Cooking.Bistro;

namespace Events.Cooking;

/// <summary>The bistro: orders over their dishes, baskets before the counter, and most of the tutorial.</summary>
public sealed class CookingMasterMainDialog : ShowingUIDialog
{
    /// <summary>The tutorial ran when it opened, so the first dish is followed by its last hint.</summary>
    bool mGuide;

    public override void InitUI()
    {
        base.InitUI();
        SetMyBackGroundMusic(Kitchen.GetkGameMainBundleName(), "BGM");
        this.CountDown();
        this.LeadOn(1, OpenWhatWaits);
        mGuide = Kitchen.guide;
        OnGuide();
        Node.OnTap("GuidePanel/3/BlackMask", () => Advance(3));
        Node.OnTap("GuidePanel/12/BlackMask", () =>
        {
            Fade.Out(Node.Find("GuidePanel/12"));
            OnCookOneDish();
        });
        Node.Get<CookingMasterBasketItem>("GuidePanel/4/BasketItem1")!
            .SetBtnClickCallBack(() => Advance(4), () => Advance(5));
        Node.Get<CookingMasterDishItem>("GuidePanel/6/DishItem1")!.SetBtnClickCallBack(() => Advance(6));
        Listen(CookingMsg.Served, OnCollectScoreAward);
        Listen(CookingMsg.Stocked, FlyToStorage);
        Listen(CookingMsg.Data, ShowProgress);
        ShowProgress();
    }

    public void OnGuide() => Node.ShowHint(3, 4, 6);

    public void OnCollectScoreAward()
    {
        if (mGuide) Fade.In(Node.Find("GuidePanel/12"));
        else OnCookOneDish();
        mGuide = false;
    }

    /// <summary>Darkens all but the dishes that are still to cook.</summary>
    public void OnCookOneDish()
    {
        var left = Node.Find("ContentPanel")!.GetAllBelow<CookingMasterDishItem>()
            .FindAll(static item => item.cookingMasterDish is { IsCompleted: false });
        Node.Write("TopPanel/CookDonePanel/Win/Text", left.Count);
        var veil = Node.Find("TopPanel/CookDonePanel");
        Fade.In(veil);
        Lift(true);
        this.After(1.5f, () => Fade.Out(veil));
        // Only once the veil has gone, or they would turn dark for a moment.
        this.After(1.7f, () => Lift(false));

        void Lift(bool above) => left.ForEach(item => item.Get<Canvas>()!.Override = above);
    }

    void Advance(int step)
    {
        if (Kitchen.mGuideIndex == step) Kitchen.mGuideIndex++;
        OnGuide();
    }

    /// <summary>A level's award leads on to the round's by itself, and no offer covers them.</summary>
    static void OpenWhatWaits()
    {
        EventManager.Instance.DoEvent("OnCookingMaster", true);
        if (Kitchen.ShowLevelAward) Kitchen.OpenLevelAwardDialog();
        else if (Kitchen.ShowRoundAward) Kitchen.OpenRoundAwardDialog();
        else if (Kitchen is { guide: false, Currency: 0 }) Kitchen.OpenBuffDialog();
    }

    void ShowProgress()
    {
        var (cooked, all) =
            (Kitchen.GetDishListNowLevel().Count(static dish => dish.IsCompleted), Kitchen.MaxDishCount);
        Node.Get<SmoothBar>("ContentPanel/LevelAward/Slider")!.SetValueSmooth((float)cooked / Math.Max(1, all));
        Node.Write("ContentPanel/LevelAward/Slider/Text", $"{cooked} / {all} DISHES");
    }

    void FlyToStorage()
    {
        var (piece, storage) = (Node.Find("ContentPanel/Fly")!, Node.Find("ContentPanel/BtnStorageRoom"));
        AudioEntity.Instance.PlayEffect("fly");
        foreach (var (i, material) in Kitchen.GetMaterialRewardList().Index())
        {
            this.After(0.07f * i, () =>
            {
                piece.ShowMaterial("Icon", material.id);
                new FlyBezier(piece).CreateCoinBezierFrom(piece, storage, null, 1);
            });
        }
    }
}

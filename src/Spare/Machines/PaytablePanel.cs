namespace Spare.Machines;

/// <summary>Paged information inside any screen: the pages are the children of "Viewport/Content".</summary>
public class PaytablePanel : Component
{
    /// <summary>
    /// The message that turns pages from elsewhere: two whole numbers, of which the first says back (above 0) or on.
    /// </summary>
    public string TouchPaytableInputMsg = PaytableDialog.TouchPaytableInputMsg;

    /// <summary>Of one page.</summary>
    public int withOfTable = 1304;

    /// <summary>Off, the panel leaves that button as it is, and a button that is switched off turns no page.</summary>
    public bool IsHaveBtnPre = true, IsHaveBtnNext = true;

    public float sliderTableDuration = 0.3f;

    protected Button? btnPre, btnNext;
    protected Image? btnPreImage, btnNextImage;
    PageStrip _pages = null!;

    public int CurrentTableIndex => _pages.Page;
    public int totalTableCount => _pages.Count;
    public bool IsSliding => _pages.Sliding;

    protected override void Created()
    {
        _pages = new(Node.Find("Viewport/Content"), () => GetWithOfTable());
        (btnPre, btnPreImage) = Bind("ButtonPanel/BtnPre", OnBtnPreClick);
        (btnNext, btnNextImage) = Bind("ButtonPanel/BtnNext", OnBtnNextClick);
        PageStrip.Switch(btnPre, btnPreImage, false);
        if (totalTableCount <= 1) PageStrip.Switch(btnNext, btnNextImage, false);
        Listen<int, int>(TouchPaytableInputMsg, OnTouch);
    }

    protected override void Gone() => _pages.End();

    public virtual int GetWithOfTable() => withOfTable;

    /// <summary>A page has arrived.</summary>
    public virtual void OnBtnClick(int currentTableIndex) { }

    public void OnBtnPreClick() => Turn(-1, IsHaveBtnPre, btnPre);
    public void OnBtnNextClick() => Turn(1, IsHaveBtnNext, btnNext);

    void Turn(int by, bool managed, Button? button)
    {
        if (managed || button is not { Interactable: false })
            _pages.Turn(by, sliderTableDuration, ShowButtons, OnBtnClick);
    }

    void ShowButtons()
    {
        if (IsHaveBtnPre) PageStrip.Switch(btnPre, btnPreImage, !_pages.First);
        if (IsHaveBtnNext) PageStrip.Switch(btnNext, btnNextImage, !_pages.Last);
    }

    void OnTouch(int horizontal, int vertical)
    {
        if (horizontal > 0) OnBtnPreClick();
        else if (horizontal < 0) OnBtnNextClick();
    }

    (Button?, Image?) Bind(string path, Action click) =>
        (MonoFun.FindButtonAndSetOnClick(Node, path, click), Node.Get<Image>(path));
}

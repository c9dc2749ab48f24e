using Engine.Controls;
using Engine.Graphics;
using Game.Dialogs;

namespace Game.Slots.Panels;

/// <summary>
/// A dialog with pages that slide: the children of "TablePanel/Viewport/Content". Machines, and events with rules, have
/// one.
/// </summary>
public class PaytableDialog : UIDialog
{
    /// <summary>
    /// Turns pages from elsewhere: two whole numbers, of which the first says back (above 0) or on (below).
    /// </summary>
    public const string TouchPaytableInputMsg = "TouchPaytableInputMsg";

    /// <summary>How far a finger has to go sideways to turn a page.</summary>
    const float Swipe = 60;

    /// <summary>The message that a swipe sends, and that turns its pages.</summary>
    public string touchMessage = TouchPaytableInputMsg;

    /// <summary>Of one page.</summary>
    public int withOfTable = 1304;

    public float sliderTableDuration = 0.3f;

    protected Button? btnPre, btnNext;
    protected Image? btnPreImage, btnNextImage;
    PageStrip _pages = new(null, static () => 0);

    public int currentTableIndex => _pages.Page;
    public int totalTableCount => _pages.Count;
    public bool IsSliding => _pages.Sliding;

    protected Node? contentTransfm => Node.Find("TablePanel/Viewport/Content");

    public override void InitUI()
    {
        base.InitUI();
        _pages = new(contentTransfm, () => withOfTable);
        (btnPre, btnPreImage) = Bind("TablePanel/ButtonPanel/BtnPre", OnBtnPreClick);
        (btnNext, btnNextImage) = Bind("TablePanel/ButtonPanel/BtnNext", OnBtnNextClick);
        OnInitBtnCallBack();
        Listen<int, int>(touchMessage, OnTouch);
        if (Node.Find("TablePanel") is not { } pages) return;
        PointerRelay.Of(pages).DragEnded.Add(touch =>
        {
            var way = touch.Position - touch.Start;
            if (MathF.Abs(way.X) >= Swipe) Stage.Bus.Send(touchMessage, (int)way.X, (int)way.Y);
        });
    }

    protected override void Gone()
    {
        base.Gone();
        _pages.End();
    }

    public virtual void OnInitBtnCallBack()
    {
        ShowPre(false);
        if (totalTableCount <= 1) ShowNext(false);
    }

    /// <summary>A page has arrived.</summary>
    public virtual void OnBtnClick(int currentTableIndex) { }

    public virtual void OnBtnPreCallBack()
    {
        if (!_pages.Last) ShowNext(true);
        if (_pages.First) ShowPre(false);
    }

    public virtual void OnBtnNextCallBack()
    {
        if (!_pages.First) ShowPre(true);
        if (_pages.Last) ShowNext(false);
    }

    protected void ShowPage(int page)
    {
        _pages.Jump(page);
        ShowPre(!_pages.First);
        ShowNext(!_pages.Last);
        OnBtnClick(_pages.Page);
    }

    public void OnBtnPreClick()
    {
        if (btnPre is not { Interactable: false }) _pages.Turn(-1, sliderTableDuration, OnBtnPreCallBack, OnBtnClick);
    }

    public void OnBtnNextClick()
    {
        if (btnNext is not { Interactable: false }) _pages.Turn(1, sliderTableDuration, OnBtnNextCallBack, OnBtnClick);
    }

    /// <summary>What a button does that leads nowhere.</summary>
    protected virtual void ShowPre(bool on) => PageStrip.Switch(btnPre, btnPreImage, on);

    /// <inheritdoc cref="ShowPre"/>
    protected virtual void ShowNext(bool on) => PageStrip.Switch(btnNext, btnNextImage, on);

    public virtual void OnTouch(int horizontal, int vertical)
    {
        if (horizontal > 0) OnBtnPreClick();
        else if (horizontal < 0) OnBtnNextClick();
    }

    (Button?, Image?) Bind(string path, Action click) =>
        (MonoFun.FindButtonAndSetOnClick(Node, path, click), Node.Get<Image>(path));
}

namespace Themes.Progress.DuvizerOzozuv;

/// <summary>The wild that stands as tall as its reel.</summary>
public sealed class DuvizerOzozuvChangeWildItem : PlayAnimatorMono
{
    [Child("Picture")] Image picture = null!;

    Action? mCallBack;
    string wild = "";

    public bool IsHidden => currentAniTrigger is "" or "hide";

    /// <summary>It fades while its reel starts to run.</summary>
    public void Hide()
    {
        if (!IsHidden) PlayAnimation("hide");
    }

    public void OnInit(string sprite) => Play("idle", picture.Picture = sprite, null);

    public void SetSymbol(string sprite, Action callBack)
    {
        Play("in", sprite, callBack);
        ChangeSymbol();
    }

    public void OnChange(string sprite, Action callBack) => Play("play", sprite, callBack);

    /// <summary>Called by the clip "play".</summary>
    public void ChangeSymbol()
    {
        picture.Picture = wild;
        Shows.Sound("ShowWild");
    }

    /// <summary>Called at the end of "in" and "play".</summary>
    public void OnCallBack()
    {
        (var waiting, mCallBack) = (mCallBack, null);
        waiting?.Invoke();
    }

    void Play(string trigger, string sprite, Action? callBack)
    {
        (wild, mCallBack) = (sprite, callBack);
        PlayAnimation(trigger);
    }
}

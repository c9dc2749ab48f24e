using Engine.Controls;
using Game.Actions;
using Game.Actions.Awards;
using Game.Audio;
using Game.Dialogs;

namespace Game.Features.Kit;

/// <summary>
/// Shows a reward and collects it once: claim, flights, a pause, close, then whatever else the claim has brought. The
/// awards
/// are the "reward" of the action that opened it, or given to <see cref="Show"/>. They are paid already unless there is
/// an <see cref="ask"/>, a "ButtonAction" or an override of <see cref="Collect"/>.
/// </summary>
public class EventRewardDialog : UIDialog
{
    [Child("ContentPanel/BtnAccept")] protected Button BtnAccept = null!;

    readonly Claim _claim = new();
    bool _paid;

    /// <summary>The event, as <see cref="LiveEvents.Find"/> knows it.</summary>
    public string feature = "";

    /// <summary>The fields of the claim, such as "subType=LevelAward".</summary>
    public List<string> ask = [];

    /// <summary>
    /// The enter point at which the claim's further rewards run, and a message that is sent when they have.
    /// </summary>
    public string point = "", message = "";
    public string sound = "award";

    /// <summary>The server holds its coins back: they count when it is collected, or gone.</summary>
    public bool heldBack;

    /// <summary>Seconds between the start of the flights and closing.</summary>
    public float pause = 1;
    public int flyingCoins = 15;

    /// <summary>The name under which its coins are traced; none when empty.</summary>
    public string trace = "";

    protected IReadOnlyList<AwardNode> Awards { get; private set; } = [];

    public override void InitUI()
    {
        base.InitUI();
        if (sound != "") AudioEntity.Instance.PlayEffect(sound);
        BtnAccept.Clicked.Add(Accept);
        MainButton = BtnAccept.Node;
        if (DictionaryUtil.GetObject(qmAction?.para, "ContentText") is string text)
            MonoFun.FindTextAndSetText(Node, "ContentPanel/Text", text);
        if (DictionaryUtil.GetListValue(qmAction?.para, "reward") is { } reward)
            Show(AwardNodeManager.RewardObjectListToAwardNode(reward));
        if (qmAction != null && ask.Count == 0 && ButtonAction == null)
            EventManager.Instance.RemoveServerEventByID(qmAction.eventID);
    }

    public virtual void Show(IReadOnlyList<AwardNode> awards)
    {
        Awards = [.. awards.Where(static award => award.IsEarned)];
        AwardRow.Fill(Node, "ContentPanel/AwardPanel", Awards);
    }

    Dict? ButtonAction => DictionaryUtil.GetDictionaryValue(qmAction?.para, "ButtonAction");

    void Accept()
    {
        if (_paid || !BtnAccept.Interactable) return;
        BtnAccept.Interactable = false;
        if (!Collect(Paid, Failed)) Failed();
    }

    /// <summary>Has the reward paid, and calls back with the reply, if there is one.</summary>
    /// <returns>False when it can't be tried now.</returns>
    protected virtual bool Collect(Action<Dict?> paid, Action failed)
    {
        if (ask.Count > 0)
        {
            Dict fields = new(ask.Select(static field => field.Split('=', 2))
                .Select(static pair => KeyValuePair.Create(pair[0], (object?)pair[^1])));
            return LiveEvents.Find(feature)?.Claim(fields, paid, failed) ?? _claim.Send(fields, paid, failed);
        }
        if (ButtonAction is { } info)
        {
            // It has no owner to let coins fly from: this dialog does that.
            var action = QMActionManager.getInstance().CreateQMAction(info);
            action.eventID = qmAction!.eventID;
            action.doAction();
        }
        paid(null);
        return true;
    }

    /// <summary>The player may try again, or leave.</summary>
    void Failed()
    {
        if (Destroyed || _paid) return;
        BtnAccept.Interactable = true;
        BtnClose?.Node.ActiveSelf = true;
    }

    void Paid(Dict? reply)
    {
        if (_paid) return;
        _paid = true;
        if (heldBack) ComingCoins.Current.PayPrizes();
        if (trace != "")
            ThirdPartyTraceManager.Instance.CURRENCY_CHANGE_Trace(trace,
                Awards.Where(Rewards.IsCoins).Sum(static award => award.GetCountInLongType()));
        OnPaid(reply);
        if (Destroyed)
        {
            Follow(reply);
            return;
        }
        BtnAccept.Interactable = false;
        AddCloseOnClick(() => Follow(reply));
        this.After(Rewards.Fly(BtnAccept.Node, Awards, flyingCoins) ? pause : 0, () =>
        {
            if (MUIDisplayState != UIDisplayState.Showouting) ForceClose();
        });
    }

    protected override void Gone()
    {
        base.Gone();
        if (heldBack) ComingCoins.Current.PayPrizes();
    }

    void Follow(Dict? reply) => Rewards.HandOver(reply, point, () =>
    {
        OnCollected();
        if (message != "") Stage.Current.Bus.Send(message);
    });

    /// <summary>The reward is the player's; the dialog may have been closed meanwhile.</summary>
    protected virtual void OnPaid(Dict? reply) { }

    /// <summary>The dialog has closed, and so have those of the further rewards.</summary>
    protected virtual void OnCollected() { }
}

namespace Events.QuestMap;

/// <summary>A quest against the clock, as the parameters of the action that opens it describe it.</summary>
public sealed class TimedQuestPanel : UIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        Node.OnTap("ContentPanel/BtnAccept", Close);
        foreach (var text in new[] { "Goal2Text", "Slots2Text", "Minbet2Text", "TimeLeft2Text", "TitleText" })
            if (DictionaryUtil.GetObject(qmAction?.para, text) is string words)
                Node.Write($"ContentPanel/{text}", words);
    }
}

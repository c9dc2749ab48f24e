namespace Spare.Tabs;

/// <summary>A tab of the one group that all open screens share.</summary>
public class ButtonNode : TabNode<BtnMessageType>
{
    public const string OnBtnMessage = "OnBtnMessage", OnBtnMessageNormalMsg = "OnBtnMessageNormalMsg";

    protected override (string Click, string Press) Messages => (OnBtnMessage, OnBtnMessageNormalMsg);
}

namespace Spare.Displays;

/// <summary>Fits its label's letters to the text that it starts with.</summary>
public sealed class UITextAdapteSize : Component
{
    public int mLength = 10, mSize = 50;

    protected override void Started()
    {
        if (Get<Label>() is { Text.Length: > 0 } label) label.Size = MonoFun.SetTextAutoSize(label, mLength, mSize);
    }
}

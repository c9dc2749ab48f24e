namespace Events.Lotto;

/// <summary>Shows the one of its children that belongs to the board's level.</summary>
public sealed class BrixaLottoChangeImage : Component
{
    protected override void Created()
    {
        Listen(BrixaLotto.OnChangeBrixaLottoImageMsg, OnChangeImage);
        OnChangeImage();
    }

    void OnChangeImage()
    {
        foreach (var (i, image) in Node.Children.Index()) image.ActiveSelf = i == BrixaLotto.Board.Key;
    }
}

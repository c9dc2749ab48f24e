using Engine.Controls;

namespace Game.UI;

public static partial class MonoFun
{
    /// <summary>Adds a click listener to the button at a path.</summary>
    /// <param name="repeat">False lets one click through and switches the button's click off; whoever wants another one
    /// switches it on again.</param>
    public static Button? FindButtonAndSetOnClick(Node? transfm, string? strPath, Action? onClick,
        bool repeat = true) =>
        FindButtonAndDoAction(transfm, strPath, _ => onClick?.Invoke(), repeat);

    public static Button? FindButtonAndDoAction(Node? transfm, string? strPath, Action<Button>? onClick,
        bool repeat = true) =>
        FindTAndDoAction<Button>(transfm, strPath, button => button.Clicked.Add(() =>
        {
            if (repeat || !IsButtonRepeatClick(button)) onClick?.Invoke(button);
        }));

    /// <summary>Adds a listener that runs once for each time the button is switched on.</summary>
    public static Button? SetButtonOnClick(Button? button, Action? onClick)
    {
        if (button.Exists())
            button.Clicked.Add(() =>
            {
                if (!IsButtonRepeatClick(button)) onClick?.Invoke();
            });
        return button;
    }

    public static Button? SetButtonOnClick1(Button? button, Action? onClick)
    {
        if (button.Exists() && onClick != null) button.Clicked.Add(onClick);
        return button;
    }

    /// <summary>
    /// The guard against a second tap: true refuses the click, false lets it through and switches the button's click
    /// off.
    /// </summary>
    public static bool IsButtonRepeatClick(Button? button)
    {
        if (!button.Exists() || !button.Enabled) return true;
        button.Enabled = false;
        return false;
    }

    public static AntiRepeatHitButton? FindAntiRepeatHitButtonAndSetOnClick(Node? transfm, string? strPath,
        Action? onClick) =>
        FindTAndDoAction<AntiRepeatHitButton>(transfm, strPath,
            button => SetAntiRepeatHitButtonOnClick(button, onClick));

    public static AntiRepeatHitButton? FindAntiRepeatHitButtonAndDoAction(Node? transfm, string? strPath,
        Action<AntiRepeatHitButton>? onClick) =>
        FindTAndDoAction<AntiRepeatHitButton>(transfm, strPath,
            button => SetAntiRepeatHitButtonDoAction(button, onClick));

    public static AntiRepeatHitButton? SetAntiRepeatHitButtonOnClick(AntiRepeatHitButton? button, Action? onClick) =>
        SetAntiRepeatHitButtonDoAction(button, _ => onClick?.Invoke());

    public static AntiRepeatHitButton? SetAntiRepeatHitButtonDoAction(AntiRepeatHitButton? button,
        Action<AntiRepeatHitButton>? onClick)
    {
        if (button.Exists()) button.AddListener(() => onClick?.Invoke(button));
        return button;
    }
}

using Engine.Graphics;
using Engine.Input;
using Engine.Messaging;
using Engine.Objects;

namespace Engine.Controls;

/// <summary>
/// Shows one of several texts and opens the others below itself. The chosen text is written on the child "Text"; a
/// hidden child "Row" with a "Text" of its own can give the rows another look.
/// </summary>
public class Dropdown : Control
{
    const float RowHeight = 52, Border = 8;

    int _value;
    Node? _open;

    /// <summary>Raised by taps and by code alike, when the value differs.</summary>
    public Signal<int> Changed { get; set; } = new();

    [Set] public List<string> Options { get; set; } = [];

    /// <summary>How many rows are seen at once.</summary>
    [Set] public int MaxRows { get; set; } = 6;

    /// <summary>The index of the chosen option.</summary>
    [Set]
    public int Value
    {
        get => _value;
        set
        {
            if (Running) value = Math.Clamp(value, 0, Math.Max(0, Options.Count - 1));
            if (_value == value) return;
            _value = value;
            if (HasNode) ShowState();
            Changed.Raise(value);
        }
    }

    public bool IsOpen => _open.Exists();

    protected override void Shown() => ShowState();
    protected override void Hidden() => Close();

    protected override void ShowState()
    {
        if (Node.Find("Text")?.Get<Label>() is { } label)
            label.Text = _value >= 0 && _value < Options.Count ? Options[_value] : "";
    }

    public override void OnClick(Touch touch)
    {
        if (IsOpen) Close();
        else if (Reacts) Open();
    }

    public override bool OnKey(Key key)
    {
        if (!IsOpen || key != Key.Escape) return false;
        Close();
        return true;
    }

    public void Close()
    {
        _open?.Destroy();
        if (_open != null) _open.ActiveSelf = false;
        _open = null;
    }

    public void Open()
    {
        if (IsOpen || Options.Count == 0) return;
        var rows = Math.Min(Options.Count, MaxRows);
        var template = Node.Find("Row") ?? MakeRow();
        var height = template.Size.Y > 0 ? template.Size.Y : RowHeight;
        // In front of everything around it, and out of every mask.
        _open = new Node("Open");
        _open.Stretch().Add(new Canvas { Order = (Node.GetAbove<Canvas>()?.Order ?? 0) + 1 });
        var around = _open.Add("Around").Stretch(-4000);
        around.Add<TouchArea>();
        PointerRelay.Of(around).Pressed += _ => Close();
        var panel = _open.Add("Panel");
        panel.SetAnchors(new(0, 0), new(1, 0));
        (panel.OffsetMin, panel.OffsetMax) = (new(0, -8 - rows * height - 2 * Border), new(0, -8));
        panel.Add(new Image { Style = "card" });
        var list = panel.Add("List").Stretch(Border).Add<ListView>();
        Node.Add(_open);
        list.Templates = template.Parent ?? new Node("Templates").Add(template).Parent;
        list.Fill(Options.Count, (view, index) =>
        {
            var row = view.NewRow(template.Name);
            if (!row.Ready)
            {
                row.Ready = true;
                row.Node.GetOrAdd<Button>().Clicked += () => Choose(row.Index);
            }
            if (row.Node.Find("Text")?.Get<Label>() is { } label) label.Text = Options[index];
            if (row.Node.Find("Chosen") is { } mark) mark.ActiveSelf = index == _value;
            return row;
        });
        list.JumpTo(_value);
    }

    void Choose(int index)
    {
        Close();
        Value = index;
    }

    static Node MakeRow()
    {
        var row = new Node("Row");
        row.SetAnchors(new(0, 1), new(1, 1));
        (row.OffsetMin, row.OffsetMax) = (new(0, -RowHeight), default);
        row.Add<TouchArea>();
        row.Add("Chosen").Stretch(2).Add(new Image { Style = "well", Touch = false });
        row.Add("Text").Stretch(10).Add(new Label { Style = "body", Tags = false });
        return row;
    }
}

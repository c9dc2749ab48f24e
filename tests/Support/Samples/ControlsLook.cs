/*
 * Brings a list, a name field, a button and a dropdown into their busy states in one call:
 * scrolled, typed into with focus, held down and open.
 */
namespace Support.Samples;

/// <summary>Every control in one picture.</summary>
public sealed class ControlsLook : Component, ISample
{
    [Child("Panel/List")] ListView list = null!;
    [Child("Panel/Name")] InputField name = null!;
    [Child("Panel/Pressed")] Button pressed = null!;
    [Child("Panel/Choice")] Dropdown choice = null!;

    public void FillSample()
    {
        list.Fill(40, (view, index) =>
        {
            var row = view.NewRow("Row");
            row.Node.Get<Label>("Text")!.Text = $"Player {index + 1}";
            // Scores fall by 12,500 a row, from 500,000 at index 0 to 12,500 at index 39.
            row.Node.Get<Label>("Score")!.Text = $"{(40 - index) * 12_500:N0}";
            return row;
        });
        list.JumpTo(3, 20);
        InputService.Of(Stage).Press(pressed.Node);
        name.Text = "Fortuna";
        name.Focus();
        choice.Open();
    }
}

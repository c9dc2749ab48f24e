using Engine.Graphics;

namespace Game.UI.Displays;

/// <summary>
/// Rolls the number of a label from what it shows to a new one. The label makes it fit its box. A roll begins when the
/// number can be seen: a dialog's fades in, or grows.
/// </summary>
public class IncreaseText : Component
{
    /// <summary>Seconds after which a roll begins all the same.</summary>
    const float LongestWait = 1;

    /// <summary>The part of its size from which a number that grows can be read.</summary>
    const float Smallest = 0.2f;

    [Set] protected Label? myText;

    /// <summary>The last part of each roll, 0 to 1, in which it slows down until it stands.</summary>
    public float slowsDown;

    /// <summary>
    /// From so many characters on, whole groups of digits give way to a unit, where a plate is small. 0 shows all.
    /// </summary>
    public int tooLong;

    double _increaseAdd, _step = 1, _left, _slowing, _waited;
    bool _completed;

    /// <summary>Where the number is going.</summary>
    public long target { get; private set; }

    /// <summary>What shows now.</summary>
    public long display { get; private set; }

    /// <summary>Runs when a roll begins to be seen.</summary>
    public Action? onBegun { get; set; }

    /// <summary>Told the number after each step of a roll.</summary>
    public Action<long>? onUpdated { get; set; }

    /// <summary>Runs once; again only after <see cref="SetCompletedBool"/>, or a roll that asks for it.</summary>
    public Action? onCompleted { get; set; }

    protected override void Created() => myText ??= Get<Label>();

    /// <param name="rollingupDuration">0 shows the number at once.</param>
    /// <param name="resetCompleted">The end of this roll is told although one has been told before.</param>
    /// <param name="isReset">Starts again from 0 when there is no way up from what shows.</param>
    public void SetTo(long target, float rollingupDuration = 2, bool resetCompleted = false, bool isReset = false)
    {
        if (resetCompleted) _completed = false;
        this.target = target;
        if (rollingupDuration <= 0)
        {
            Completed();
            return;
        }
        if (isReset && display >= target) display = 0;
        // What the slower end falls short of is made up for on the way.
        _step = (float)(target - display) / rollingupDuration / (1 - slowsDown / 2);
        (_left, _slowing) = (rollingupDuration, slowsDown * rollingupDuration);
        _increaseAdd = _waited = 0;
        SetText(display);
    }

    public void SetTo_New(long target, float rollingupDuration = 2, bool resetCompleted = false,
        bool isReset = false) =>
        SetTo(target, rollingupDuration, resetCompleted, isReset);

    /// <summary>Adds to where the number is going, not to what shows.</summary>
    public void Add(long add, float rollingupDuration = 2, bool resetCompleted = false) =>
        SetTo(target + add, rollingupDuration, resetCompleted);

    /// <summary>Shows what another number leads it to, in place of a roll of its own.</summary>
    /// <param name="goesOn">More will follow.</param>
    /// <param name="catchesUp">Rolls to it: the other number begins ahead of what shows.</param>
    public void Follow(long number, bool goesOn, bool catchesUp = false)
    {
        // The next step of the other number doesn't cut that roll short.
        if (display < number && (catchesUp || _left > 0))
        {
            SetTo(number, catchesUp ? FlyAnimation.CountingTime : (float)_left);
            return;
        }
        _left = 0;
        target = display = number;
        SetText(number);
        myText?.FixedDigits = goesOn;
    }

    /// <summary>Goes to the end of the roll now.</summary>
    public void Completed()
    {
        _left = 0;
        display = target;
        SetText(target);
        ExeOnCompleted();
    }

    public void ExeOnCompleted()
    {
        if (_completed) return;
        _completed = true;
        onCompleted?.Invoke();
    }

    public void ExeOnUpdated() => onUpdated?.Invoke(display);

    public void SetCompletedBool(bool f) => _completed = f;

    public virtual void SetText(long number)
    {
        // A dialog may fill it before it has been created itself.
        myText ??= Get<Label>();
        if (!myText.Exists()) return;
        myText.Text = tooLong > 0
            ? Utilities.FixedLengthAbbreviateNumber(number, tooLong) : Utilities.ThousandSeparatorNumber(number);
        // Rolling digits of unlike widths would make the whole number tremble.
        myText.FixedDigits = display != target;
    }

    protected override void Update()
    {
        if (display == target || Waits()) return;
        // Slow rolls go on by less than one in a frame.
        _left -= Clock.Step;
        // Slower, it goes by the mean speed of the frame: else the last one would have to leap.
        if (_left >= _slowing) _increaseAdd += _step * Clock.Step;
        else if (_left > Clock.Step / 2)
            _increaseAdd += _step * Clock.Step * Math.Min(1, (_left + Clock.Step / 2) / _slowing);
        else _increaseAdd = target - display;
        if (Math.Abs(_increaseAdd) < 1) return;
        var whole = (long)_increaseAdd;
        _increaseAdd -= whole;
        display += whole;
        if (whole > 0 ? display >= target : display <= target)
        {
            _left = 0;
            display = target;
            ExeOnCompleted();
        }
        SetText(display);
        ExeOnUpdated();
    }

    bool Waits()
    {
        if (_waited < 0) return false;
        var hidden = Group.AlphaOf(Node) < 0.5f || MathF.Abs(Node.World.GetDeterminant()) < Smallest * Smallest;
        if (_waited < LongestWait && hidden)
        {
            _waited += Clock.Step;
            return true;
        }
        _waited = -1;
        onBegun?.Invoke();
        return false;
    }
}

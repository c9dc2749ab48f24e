using System.Numerics;

namespace Engine.Input;

/// <summary>
/// What components do about touches. A press looks for the first node from the touched graphic upwards that has a
/// component of this kind, and stays with it until the release.
/// </summary>
public interface IPressable
{
    /// <summary>Off, presses pass to whatever lies above it in the tree.</summary>
    bool Pressable => true;

    void OnPress(Touch touch) { }

    /// <summary>The touch ended, or was taken over by a drag; wherever that was.</summary>
    void OnRelease(Touch touch) { }

    /// <summary>Pressed and released on the same node, without a drag; comes after <see cref="OnRelease"/>.</summary>
    void OnClick(Touch touch) { }
}

/// <summary>Learns when the pointer comes over its node or anything below it, and when it leaves.</summary>
public interface IHoverable
{
    void OnEnter(Touch touch) { }
    void OnLeave(Touch touch) { }
}

/// <summary>
/// Takes touches that move. The first one from the pressed graphic upwards that wants the direction gets the drag; if
/// none wants it, the nearest does.
/// </summary>
public interface IDraggable
{
    /// <summary>Off, it lets drags pass to whatever lies above it in the tree.</summary>
    bool Draggable => true;

    bool Wants(Vector2 direction) => true;

    /// <summary>A touch went down on it or on something in it; a drag may follow.</summary>
    /// <returns>True when the touch has stopped it on its way: then it presses nothing that lies in it.</returns>
    bool OnHold(Touch touch) => false;

    void OnDragBegin(Touch touch) { }
    void OnDrag(Touch touch) { }
    void OnDragEnd(Touch touch) { }
}

/// <summary>Learns that something was let go over it.</summary>
public interface IDropTarget
{
    void OnDrop(Touch touch);
}

public interface IWheelTarget
{
    /// <param name="turn">Notches; up and right are positive.</param>
    /// <returns>False lets the wheel go on to whatever lies above.</returns>
    bool OnWheel(Vector2 turn);
}

/// <summary>Can be the one selected object, which gets the keys.</summary>
public interface ISelectable
{
    void OnSelect() { }
    void OnDeselect() { }

    /// <summary>The enter key.</summary>
    void OnSubmit() { }

    /// <returns>True if the key meant something here; otherwise it goes on to the rest of the game.</returns>
    bool OnKey(Key key) => false;

    void OnText(string text) { }
}

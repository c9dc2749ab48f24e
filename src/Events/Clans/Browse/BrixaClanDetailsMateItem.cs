/*
 * Draws one member's avatar, name, role, points and likes. SetItemData is virtual, so a derived
 * row can add to it.
 */
using Events.Clans.Records;
using Game.Profile;

namespace Events.Clans.Browse;

/// <summary>A member with role, points and likes.</summary>
public class BrixaClanDetailsMateItem : PlayAnimatorMono
{
    public virtual void SetItemData(BrixaClanMate mate)
    {
        Node.Get<AvatarIconUI>("Avatar")!.InitAatar(mate.uid, mate.icon, mate.avatarFrame);
        Node.Write("Name", mate.name);
        // Role 0 gets the second picture, any other role the crown.
        Node.SetPicture("PlayerType", mate.role != 0 ? "crown" : "1f6e1-fe0f");
        Node.Write("NormalPanel/Point/Text", (long)mate.score);
        Node.Write("NormalPanel/Good/Text", (long)mate.likeNum);
    }
}

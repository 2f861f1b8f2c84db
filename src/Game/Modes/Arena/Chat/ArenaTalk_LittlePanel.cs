/*
 * Keeps up to ten labels in a scroll view and uses them in turn. Load empties the view and adds
 * the last ten cached messages, and the base class passes newer ones to Add, which rewrites the
 * oldest label once the view is full.
 */
using UserType = Keepfall.Game.ArenaMatchWidget.UserType;

namespace Keepfall.Game;

/// <summary>The latest lines of the arena's chat, in the bar at the lower edge.</summary>
public sealed class ArenaTalk_LittlePanel : ArenaTalkPanel
{
    const int MostLines = 10;

    public ScrollView showScrollRect = null!;
    public Template areanLittleTalkItemTemplate = null!;

    /// <summary>Shown while nobody has said anything.</summary>
    public SceneObject tipsText = null!;

    SceneObject Lines => showScrollRect.Content.Object;

    protected override void OnWake()
    {
        base.OnWake();
        sizeButton.Clicked += arenaMatchWidget.SetBigTalk;
    }

    protected override bool ActiveDynamicEffect(bool active, UserType userType, UserType lastType) => StandStill(Object.Rect, active, userType, lastType);

    protected override void Load(IEnumerable<TServer.TalkMessage> messages)
    {
        Lines.ResetChildrenCount(0, creator: null);
        // Set before the loop because Add hides it, so it stays only if there are no messages.
        tipsText.Active = true;
        foreach (var message in messages.TakeLast(MostLines)) Add(message);
    }

    protected override void Add(TServer.TalkMessage message)
    {
        tipsText.Active = false;
        // Each line is moved to the end, so child 0 is the oldest. The eleventh message overwrites
        // the first.
        var line = Lines.ChildCount < MostLines ? areanLittleTalkItemTemplate.Create(Lines) : Lines.Child(0);
        line.MoveLast();
        var user = message.talkUser;
        var who = IsOfRoom(message) ? RoomMark : $"<color={(IsOwn(message) ? "#8ef07a" : "#8fd8ff")}>{ResidentMark.NameOf(user.id, user.name)}:</color>";
        // With blanks that don't break, lines are full before they end.
        line.Get<Label>()!.Text = (who + message.talkMsg).Replace(' ', '\u00a0');
        // The new text can change the height, so the size is flushed before scrolling.
        Lines.Rect.FlushSize();
        showScrollRect.VerticalPosition = 0;
    }
}

using System.Collections;

namespace Keepfall.Game;

/// <summary>A member of any guild, in a narrow list.</summary>
public sealed class NewMemTemp : TempBase
{
    public PositionBadge position = null!;
    public Label points = null!;
    public SceneObject isOnLine = null!;
    public Button bg = null!;

    Hashtable data = [];

    public override void Load(object obj)
    {
        data = (Hashtable)obj;
        Get<PersonView>()!.Load(data);
        position.Load(data.GetVal("position", 2));
        points.Text = data.GetVal("weiwang", 0).ToString();
        isOnLine.Active = data.GetVal("is_online", 0) != Friendship.Offline;
    }

    protected override void OnWake() => bg.Clicked += () => MyInfoDialog.Open(data.GetVal("id", 0));
}

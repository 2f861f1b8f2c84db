namespace Keepfall.Game;

/// <summary>The bookmark of one numbered set.</summary>
public sealed class SkillFormationBtn : Component
{
    public int myIndex;
    public Button btn = null!;
    public SceneObject selectedLook = null!;

    public event QelEvent<SkillFormationBtn>? MyOnClick;

    protected override void OnWake() => btn.AddListener(() => MyOnClick?.Invoke(this), ZSoundTool.S_Btn_TagSwitch);
}

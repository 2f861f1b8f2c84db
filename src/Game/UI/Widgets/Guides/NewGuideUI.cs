using System.Numerics;

namespace Keepfall.Game;

/// <summary>A paged picture guide. On closing, it flies to the feature's entry point.</summary>
public sealed class NewGuideUI : Component
{
    const float FlyTime = .3f;

    /// <summary>Holds all pictures.</summary>
    public UiRect img = null!;
    public Button leftBtn = null!, rightBtn = null!;
    public Label pageLabel = null!;

    /// <summary>Templates may set these, but nothing reads them.</summary>
    public Image? leftBtnBg, rightBtnBg;

    /// <summary>The pages of each topic.</summary>
    public SceneObject[] skillPanel = [], towerPanel = [], warmakePanel = [];

    SceneObject[] current = [];
    Vector3 targetPos;
    int index;
    bool closing;

    /// <param name="typeNum">The topic: 0 skills, 1 castles, anything else the battle pass.</param>
    /// <param name="pos">The world position to fly to on closing.</param>
    public void Load(int typeNum, Vector3 pos)
    {
        current = typeNum switch { 0 => skillPanel, 1 => towerPanel, _ => warmakePanel };
        targetPos = pos;
        foreach (var page in (SceneObject[])[.. skillPanel, .. towerPanel, .. warmakePanel]) page.Active = false;
        Show(0);
    }

    public void OnCLickLeft() => Turn(index - 1);

    public void OnCLickRight()
    {
        if (index + 1 < current.Length) Turn(index + 1);
        else OnCLickClose();
    }

    public void OnCLickClose()
    {
        if (closing) return;
        closing = true;
        ZSoundTool.PlaySound("Panel_Open");
        rightBtn.Interactable = false;
        img.Tween(Prop.Scale, Vector3.Zero, FlyTime);
        img.Tween(Prop.Position, targetPos, FlyTime).WhenDone(Object.Destroy);
    }

    void Turn(int page)
    {
        if (closing || page < 0) return;
        ZSoundTool.PlaySound("Btn_SetOn");
        Show(page);
    }

    void Show(int page)
    {
        current[index].Active = false;
        current[index = page].Active = true;
        leftBtn.Object.Active = page > 0;
        pageLabel.Text = $"{page + 1}/{current.Length}";
    }
}

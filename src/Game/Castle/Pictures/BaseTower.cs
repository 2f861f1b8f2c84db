namespace Keepfall.Game;

/// <summary>What a castle stands on. As in a fight, the hatch of its gate gun shows the castle's level.</summary>
public sealed class BaseTower : Component
{
    float SINGLE_LV_POS_X;

    /// <summary>The units and the tens digit.</summary>
    public SpriteVisual singleLv = null!, tenLv = null!;

    /// <summary>The digits 0 to 9.</summary>
    public Sprite[] numberSprites = [];

    /// <summary>Holds the drawings; its origin is the middle of the grid's cell 0,0.</summary>
    public SceneObject stage = null!;

    public void Load(int level, int sortLayer)
    {
        SetGrade(level);
        Object.AddSortLayer(sortLayer);
    }

    /// <param name="grade">0 to 99.</param>
    public void SetGrade(int grade)
    {
        if (tenLv.Object.Active) SINGLE_LV_POS_X = singleLv.Transform.LocalPosition.X;
        tenLv.Object.Active = grade > 9;
        tenLv.Sprite = numberSprites[grade / 10 % 10];
        singleLv.Sprite = numberSprites[grade % 10];
        singleLv.Transform.SetLocalPosX(grade > 9 ? SINGLE_LV_POS_X : (SINGLE_LV_POS_X + tenLv.Transform.LocalPosition.X) / 2);
    }
}

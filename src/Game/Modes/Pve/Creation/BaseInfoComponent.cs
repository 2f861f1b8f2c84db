using System.Numerics;

namespace Keepfall.Game;

/// <summary>Who a monster or its projectile is, and what raises its numbers.</summary>
public sealed class BaseInfoComponent : TSComponent
{
    public enum CreateType
    {
        /// <summary>Comes with one of the level's waves.</summary>
        Level,

        /// <summary>Called by another monster.</summary>
        Monster,
    }

    /// <summary>The factor of its level, which raises health and damage.</summary>
    public float lvUpParam;

    /// <summary>Factors of its wave.</summary>
    public float hpRate, attackRate;

    public int level, quality;

    /// <summary>Its row in the monsters' table.</summary>
    public int createId;
    public string skin = "";
    public Vector2 createPos;
    public CreateType type;
    public SelfType classType;
    public string templateId = "";

    /// <summary>Who shot it.</summary>
    public TSEntity? createEntity;

    /// <summary>What its plain damage values are multiplied by.</summary>
    public float Strength => lvUpParam * attackRate;

    public override void Close()
    {
        base.Close();
        createEntity = null;
    }

    public void SetData(CreateMonsterData row)
    {
        level = row.level;
        skin = row.skin;
        createId = row.summonId;
        templateId = row.templateid;
        type = row.type == CreateMonsterData.CreateMonsterType.Level ? CreateType.Level : CreateType.Monster;
        classType = SelfType.Monster;
    }

    /// <summary>Takes the shooter's strength over.</summary>
    public void SetData(BaseInfoComponent shooter, string templateId, Vector2 from)
    {
        (level, quality, createId, skin) = (shooter.level, shooter.quality, shooter.createId, shooter.skin);
        (lvUpParam, hpRate, attackRate) = (shooter.lvUpParam, shooter.hpRate, shooter.attackRate);
        type = shooter.type;
        classType = SelfType.Summon;
        createEntity = shooter.entity;
        createPos = from;
        this.templateId = templateId;
    }
}

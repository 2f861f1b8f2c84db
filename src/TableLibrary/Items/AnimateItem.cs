namespace DOzazuDezuded;

/// <summary>A living item. The host drives it by writing the time passed into its slots (<see cref="IUpdate"/>, <see cref="IStatus"/>).</summary>
public abstract class AnimateItem : CollideCube, IHP, ISpeed, IAttack, IUpdate, IStatus
{
    protected AnimateItem()
    {
        RegistorEvent<IUpdate, NonSingle>(Update, throwError: false);
        RegistorEvent<IStatus, NonSingle>(UpdateStatus, throwError: false);
    }

    /// <summary>The very array of the slot.</summary>
    public SkillBaseData[] GetSkill => GetData<IAttack, RichArray<SkillBaseData>>().Datas;

    /// <summary>Uses the first skill of that kind.</summary>
    public void Attack(ItemTypeEnum skillType) => Array.Find(GetSkill, skill => ReferenceEquals(skill.SkillType, skillType))?.Attack(this);

    public virtual void Update(object sender, NonSingle delta)
    {
        if (sender == this) Update((float)delta);
    }

    protected virtual void Update(float delta)
    {
    }

    protected virtual void UpdateStatus(float delta)
    {
        var statuses = GetData<IStatus, RichArray<StatusData>>().Datas;
        for (var i = 0; i < statuses.Length; i++) statuses[i].RunTime += delta;
    }

    void UpdateStatus(object sender, NonSingle delta)
    {
        if (sender == this) UpdateStatus((float)delta);
    }
}

namespace Keepfall.Game;

/// <summary>An object whose parameters come from a definition: the fields that its class marks with <see cref="NFParamAttribute"/>.</summary>
public interface ISetParams
{
    /// <summary>Sets parameters from configured values. Names that the class doesn't have are ignored.</summary>
    void SetParams(string[] fieldNames, object?[] vals) => ParamPlan.Of(GetType()).Set(this, fieldNames, vals);

    /// <summary>Copies the parameters from another object of this class. Does nothing when given another class or null.</summary>
    void CloneSet(ISetParams? template)
    {
        if (GetType().IsInstanceOfType(template)) ParamPlan.Of(GetType()).Copy(template, this);
    }
}

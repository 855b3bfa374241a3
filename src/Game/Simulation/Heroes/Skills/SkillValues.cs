using System.Reflection;
using Tidehold.Engine.Content;
using Tidehold.Game.Catalogue;

namespace Tidehold.Game.Simulation;

/// <summary>Joins a skill's values in content to the <see cref="FromContentAttribute"/> fields of its class.</summary>
static class SkillValues
{
    /// <param name="level">Counted from 0.</param>
    public static void Apply(BaseSkill skill, Dictionary<string, LevelValues> values, int level)
    {
        foreach (var (name, value) in values)
        {
            var field = skill.GetType().GetField(name)!;
            if (field.FieldType == typeof(int)) field.SetValue(skill, (int)value[level]);
            else field.SetValue(skill, value[level]);
        }
    }

    /// <summary>Reports values that the class doesn't read, fields that get none, lists of a wrong length and fractions of ticks.</summary>
    public static void Check(Type skill, Dictionary<string, LevelValues> values, int levels, ContentFolder content, string file, string key)
    {
        var fields = skill.GetFields().Where(field => field.IsDefined(typeof(FromContentAttribute))).ToDictionary(field => field.Name);
        foreach (var (name, value) in values)
        {
            if (!fields.TryGetValue(name, out var field))
                Report(name, $"is not a value of {skill.Name}; known are {string.Join(", ", fields.Keys)}");
            else if (value.Count != 1 && value.Count != levels)
                Report(name, $"is one number or a list of {levels}");
            else if (field.FieldType == typeof(int) && Enumerable.Range(0, value.Count).Any(level => !float.IsInteger(value[level])))
                Report(name, "must be whole");
        }
        foreach (var (name, field) in fields)
            if (!values.ContainsKey(name) && !field.GetCustomAttribute<FromContentAttribute>()!.IsOptional) Report(name, "is missing");

        void Report(string name, string text) => content.Report(file, $"{key}.values.{name}", text);
    }
}
